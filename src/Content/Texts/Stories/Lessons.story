# The first lessons. SetInGameInput points at a button; its number is that of a step in AdvConnectMgr.Steps.cs. "hold" waits for the press, and a second "hold" for what the press has begun, such as a fight.
# PresetSkip has two values: the scene that follows if the player skips the lesson, and the lesson's number. The first is empty, as the next lesson comes another time.

== MG_PR_000
@PresetSkip , 0
Velda: There you are. I had written "late" next to your name. I'll cross it out.
Velda: I keep the minutes. These are Tavi, Jory and Posy. They followed your lantern here, and they brought snacks.
Tavi: And weapons.
Velda: They fight by themselves. You see to the light, and to the money.
@OpenMenu Character
Velda: When it gets crowded, call the owl. She delivers, but she never lands.
@BattleSoundOn
@SetInGameInput 9
@hold
@BattleDamZeroOff
@wait 2
@BattleSoundOff
@ResetInGameCover
Tavi: Again!
Velda: In a minute. She has to wrap new parcels.
@SaveTutorialClear 0
@jump MG_PR_001

== MG_PR_001
@PresetSkip , 1
Velda: Now, the money. The harbour town has errands, and it pays.
@SetInGameInput 10
@hold
@ResetInGameCover
Velda: Start with the lamps. Somebody always has to polish the lamps.
@SetInGameInput 101
@hold
@ResetInGameCover
Velda: When a round is done, you are paid. Tap the errand to send them off again.
@SetInGameInput 102
@hold
@ResetInGameCover
@SaveTutorialClear 1
@jump MG_PR_002

== MG_PR_002
@PresetSkip , 2
Velda: Gold makes your heroes stronger. Tavi says she doesn't need the practice. I do, so I go first.
@SetInGameInput 11
@hold
@ResetInGameCover
@SetInGameInput 111
@hold
@ResetInGameCover
Tavi: I feel exactly as strong as before. Where can I hit something?
Velda: One more thing. For a little gold somebody sees to the lamps for you, and never asks when you are coming back.
@SetInGameInput 10
@hold
@ResetInGameCover
@SetInGameInput 103
@hold
@ResetInGameCover
Velda: That is all I know about money. A list of first steps hangs at home. Each one pays. I'll leave a light on, it's my job.
@SaveTutorialClear 2

# At home for the first time.
== MG_PR_003
@PresetSkip , 3
@OpenMenu Index
Velda: Welcome home. This chair is yours. The other one is mine, and so is the cat.
Velda: There are people out there looking for a light to follow. Show them yours, and somebody comes.
@SetInGameInput 114
@hold
@ResetInGameCover
Velda: It works with diamonds, and with tickets. The first one is from me.
@SetInGameInput 115
@hold
@hold
@SetInGameInput 116
@hold
@ResetInGameCover
Velda: I'll put the kettle on. Whoever comes, comes hungry.
@SaveTutorialClear 3

# The first rebirth, taught from stage 30 on.
== MG_PR_004
@PresetSkip , 4
@OpenMenu Quest
Velda: It's getting late, and the Hush is getting bold. This is what your lantern was made for.
Velda: Turn the evening back. The stages are gone, the gold is gone, and the soup is warm again.
Posy: Do we forget everything?
Velda: Nearly. Every evening leaves embers in the glass, and embers stay.
@SetInGameInput 112
@hold
@SetInGameInput 113
@hold
@hold
@SetInGameInput 1131
@hold
@ResetInGameCover
Velda: The same evening, with better light. Now give somebody an ember.
@SetInGameInput 11
@hold
@SetInGameInput 117
@hold
@SetInGameInput 118
@hold
@SetInGameInput 119
@hold
@ResetInGameCover
Tavi: Even I felt that.
Velda: What you kindle stays kindled. Whenever an evening gets stuck, you know the way back.
@SaveTutorialClear 4

# In the menu of relics for the first time. Lesson 5 opens the dungeons: without it, the button that this one points at would be missing.
== MG_PR_005
@SaveTutorialClear 5
@PresetSkip , 6
Velda: Empty shelves. The tide washes up the strangest things, but nobody parts with them for free. They want shards.
Velda: Shards lie in the dungeons. I have the keys. I have all the keys.
@SetInGameInput 12
@hold
@SetInGameInput 121
@hold
@SetInGameInput 122
@hold
@hold
@SetInGameInput 123
@hold
@SetInGameInput 13
@hold
@SetInGameInput 131
@hold
@ResetInGameCover
Velda: Take the one you like the look of. That's how I got the hat.
Velda: Two doors in the dungeons need no key: the Drowned Archive and the Long Night. Go and look. I'll take the minutes.
@SaveTutorialClear 6
