#!/bin/bash
# Makes every sound of the game. Needs sox and espeak-ng; writes NAME.ogg beside itself.
cd "$(dirname "$(readlink -f "$0")")" || exit 1
work=$(mktemp -d)
trap 'rm -rf "$work"' EXIT
set -e

rate=32000
save() { # NAME, from standard input as a .sox stream; as loud as the others, without clicks at its ends
    sox -t sox - "$work/whole.wav"
    sox "$work/whole.wav" -r $rate -c 1 -C 2 "$1.ogg" gain -n "${2:--4}" fade t 0.002 0 0.01
}

# ---- what sounds are made of
tone() { # SECONDS HERTZ [KIND]: struck and dying away
    sox -n -r $rate -c 1 -t sox - synth "$1" "${3:-sine}" "$2" fade l 0.002 "$1" "$1"
}
notes() { # KIND LENGTH STEP HERTZ...: one after the other, ringing on
    local kind=$1 length=$2 step=$3 at=0 n=0 parts=()
    shift 3
    for pitch; do
        tone "$length" "$pitch" "$kind" | sox -t sox - "$work/note$n.sox" pad "$at"
        parts+=("$work/note$n.sox")
        at=$(awk "BEGIN { print $at + $step }")
        n=$((n + 1))
    done
    sox -m "${parts[@]}" -t sox - reverb 25
}
swish() { # SECONDS FROM TO: air between two pitches
    sox -n -r $rate -c 1 -t sox - synth "$1" pinknoise band -n "$(($2 + ($3 - $2) / 2))" "$(($2 > $3 ? $2 - $3 : $3 - $2))" \
        fade h "$(awk "BEGIN { print $1 * 0.35 }")" "$1" "$(awk "BEGIN { print $1 * 0.5 }")"
}
click() { # HERTZ: clay on clay
    sox -m <(tone 0.07 "$1") <(tone 0.05 $(($1 * 27 / 10))) <(swish 0.02 3000 7000) -t sox -
}
rattle() { # STEP HERTZ...: clicks in a row
    local step=$1 at=0 n=0 parts=()
    shift
    for pitch; do
        click "$pitch" | sox -t sox - "$work/click$n.sox" pad "$at" gain $((-(n * 7 % 5)))
        parts+=("$work/click$n.sox")
        at=$(awk "BEGIN { print $at + $step * (0.7 + ($n * 37 % 11) / 16) }")
        n=$((n + 1))
    done
    sox -m "${parts[@]}" -t sox -
}
say() { # NAME WORDS
    espeak-ng -v en-us+f3 -s 155 -p 58 -w "$work/voice.wav" "$2"
    sox "$work/voice.wav" -r $rate -t sox - silence 1 0.01 0.5% reverse silence 1 0.01 0.5% reverse highpass 120 \
        treble 2 compand 0.01,0.2 6:-60,-40,-12 reverb 12 pad 0 0.1 | save "$1"
}

# ---- cards, chips, dice, wheel
swish 0.16 2500 5500 | save SFX_CardDistribute -8
sox -m <(swish 0.09 3500 7000) <(click 900) -t sox - | save SFX_CardOpen -8
rattle 0.028 700 820 760 900 720 860 780 940 700 880 760 900 740 860 700 640 | save SFX_Shuffle -8
for n in 1 2 3 4 5 6; do click $((1900 + n * 230)) | save SFX_Chip0$n -6; done
rattle 0.045 2100 2600 1900 2400 2900 2200 2700 2000 2500 3000 2300 2100 2600 1900 2400 | save SFX_ChipsPouring -6
rattle 0.09 420 520 380 610 450 560 340 480 300 | save SFX_DiceRolling -5
rattle 0.07 1200 1250 1200 1250 1200 1250 1200 1250 1200 1250 1200 1250 1200 1250 1200 1250 | save SFX_Spin -8

# ---- the interface
click 1500 | save SFX_Click -12
click 2400 | save SFX_Slider -16
notes sine 0.22 0.05 523 784 | save SFX_PopupOpen -12
notes sine 0.2 0.05 659 440 | save SFX_PopupClose -13

# ---- good and bad
notes triangle 0.5 0.06 1319 1976 | save SFX_GameCoin -8
notes pluck 0.9 0.1 523 659 784 1047 1319 | save SFX_LevelUp
notes pluck 1 0.12 659 784 988 1319 1568 | save SFX_Won
notes pluck 0.9 0.09 784 988 1175 1568 1175 1568 | save SFX_SpinWin
notes triangle 0.6 0.18 440 392 330 262 | save SFX_Lost -7

# ---- found and lost things
notes triangle 0.3 0.05 1047 1568 | save SFX_Success -9
notes triangle 0.4 0.12 330 247 | save SFX_Failed -9
notes triangle 0.3 0.09 294 262 | save SFX_WrongPickup -9
notes sine 0.25 0.16 880 880 880 | save SFX_TimeOut -9
notes pluck 0.4 0.05 1568 2093 | save SFX_JewelHit -9
notes pluck 0.4 0.06 784 1175 | save SFX_PickupA -9
notes pluck 0.4 0.06 880 1319 | save SFX_PickupB -9
rattle 0.11 260 300 240 | save SFX_StartDiggingA -8
rattle 0.11 300 240 280 | save SFX_StartDiggingB -8
sox -m <(swish 0.9 40 700) <(tone 0.7 55) -t sox - | save Explosion -6
swish 0.4 900 4200 | save GoThrough -10
cp SFX_Click.ogg SFX_ButtonClicked.ogg
cp SFX_Click.ogg Click.ogg
cp SFX_Failed.ogg Error.ogg
cp SFX_PickupA.ogg CollectItem.ogg

# ---- what the emojis say: short voices that slide from one pitch to another
notes triangle 0.16 0.13 700:560 740:580 780:600 | save Emoji_BigSmile -9
notes triangle 0.14 0.1 880:620 860:600 820:580 780:540 720:500 640:440 | save Emoji_Rofl -9
notes triangle 0.12 0.15 620:700 640:600 620:720 | save Emoji_NervousLaugh -10
notes sine 0.16 0.14 880:760 940:820 | save Emoji_ShyLaugh -10
notes sine 0.3 0.1 587 784 | save Emoji_Smile -10
notes triangle 0.2 0.14 440:660 660:330 440:880 | save Emoji_Goofy -10
notes triangle 0.2 0.12 440:660 1568 | save Emoji_GoofyBlink -10
notes triangle 0.3 0.12 440:660 784 988 | save Emoji_GoofyLove -10
notes pluck 0.3 0.08 1568 2093 | save Emoji_EyeBlink -10
notes pluck 0.3 0.08 1760 1175 2349 | save Emoji_EyeBlink1 -10
notes pluck 0.7 0.16 196 294 392 | save Emoji_Cool -8
notes sine 0.5 0.11 659 831 988 | save Emoji_Love -10
notes sine 0.5 0.09 523:1047 988 1319 | save Emoji_LoveShock -10
sox -m <(swish 0.16 1200 3600) <(tone 0.22 900:1900) -t sox - | save Emoji_Kiss -10
notes sine 0.9 0.02 523 659 784 1047 | save Emoji_HolyMan -10
notes sawtooth 0.2 0.17 170:120 170:120 150:100 | sox -t sox - -t sox - lowpass 1400 | save Emoji_Devil -9
notes sawtooth 0.3 0.2 150:190 190:110 | sox -t sox - -t sox - lowpass 1500 | save Emoji_Angry -9
notes sawtooth 0.16 0.12 180:240 180:240 240:110 | sox -t sox - -t sox - lowpass 1800 | save Emoji_Angry1 -9
notes triangle 0.5 0.3 523:494 440:262 | save Emoji_Sad -9
notes triangle 0.4 0.26 587:440 523:392 440:294 | sox -t sox - -t sox - tremolo 9 50 | save Emoji_SadCry -9
notes triangle 0.6 0.34 988:587 932:440 | sox -t sox - -t sox - tremolo 11 70 | save Emoji_LoudCry -9
notes triangle 0.35 0.2 440:415 330:294 | save Emoji_SweatSad -10
notes triangle 0.3 0.22 330:311 294:262 | save Emoji_Dis -10
notes triangle 0.3 0.22 294:277 247:208 | save Emoji_Dis1 -10
tone 0.8 440:82 triangle | save Emoji_Dead -9
tone 0.35 330:1319 triangle | save Emoji_Surprise -10
notes square 0.3 0.07 262:1047 311:1245 | sox -t sox - -t sox - lowpass 2600 | save Emoji_Shock -11
notes sine 0.25 0.16 392 392:622 | save Emoji_Wat -10
notes sine 0.22 0.14 330 392 330:587 | save Emoji_Wat1 -10
sox -m <(swish 0.7 250 900) <(tone 0.6 880:440) -t sox - | save Emoji_Sleep -13
sox -m <(notes sawtooth 0.5 0.2 130:90 110:70) <(swish 0.6 200 700) -t sox - lowpass 900 tremolo 14 60 | save Emoji_Vomit -8
sox -m <(tone 0.28 120:70 sawtooth) <(swish 0.3 100 500) -t sox - lowpass 700 tremolo 30 60 | save Emoji_Shit -8

# ---- what the dealer says
say SFX_VoiceOver_Accept "Accept"
say SFX_VoiceOver_Fold "Fold"
say SFX_VoiceOver_Raise "Raise"
say SFX_VoiceOver_HighCard "High card"
say SFX_VoiceOver_OnePair "One pair"
say SFX_VoiceOver_TwoPairs "Two pairs"
say SFX_VoiceOver_ThreeOfAKind "Three of a kind"
say SFX_VoiceOver_Straight "Straight"
say SFX_VoiceOver_Flush "Flush"
say SFX_VoiceOver_FullHouse "Full house"
say SFX_VoiceOver_FourOfAKind "Four of a kind"
say SFX_VoiceOver_StraightFlush "Straight flush"
say SFX_VoiceOver_GameStart01 "Let us play."
say SFX_VoiceOver_GameStart02 "A new round begins."
say SFX_VoiceOver_WishLucky "Good luck!"
say SFX_VoiceOver_PleaseWait "Please wait for the next round."
say SFX_VoiceOver_Quit01 "See you again."
say SFX_VoiceOver_Win01 "You win!"
say SFX_VoiceOver_Win02 "Well played!"
say SFX_VoiceOver_Win03 "What a hand!"
say SFX_VoiceOver_Lose01 "Better luck next time."
say SFX_VoiceOver_Lose02 "Not this time."
say SFX_VoiceOver_Lose03 "So close."

# ---- music: two plucked strings wander over five notes, softly, and end where they began
melody=(392 440 523 587 659 587 523 440 392 330 392 440 523 659 784 659 587 523 587 440 392 440 330 294 330 392 440 392 523 440 392 330)
bass=(131 0 196 0 131 0 220 0 165 0 196 0 147 0 196 0 131 0 220 0 131 0 196 0 165 0 147 0 131 0 196 0)
at=0
parts=()
for n in "${!melody[@]}"; do
    tone 1.9 "${melody[$n]}" pluck | sox -t sox - "$work/m$n.sox" pad "$at" gain $((-6 - n * 5 % 4))
    parts+=("$work/m$n.sox")
    if [ "${bass[$n]}" != 0 ]; then
        tone 2.4 "${bass[$n]}" pluck | sox -t sox - "$work/b$n.sox" pad "$at" gain -7
        parts+=("$work/b$n.sox")
    fi
    at=$(awk "BEGIN { print $at + 0.62 }")
done
sox -m "${parts[@]}" -t sox - lowpass 3400 reverb 40 trim 0 "$at" | sox -t sox - -r 22050 -c 1 -C 0 MenuMusic.ogg gain -n -9
