# The Ember Mines: an old digger, left in the dark, took the flame to keep warm.

== EP4-1
Garrod: Mind your heads. Mind your feet. The middle you can leave to me.
Rulf: It used to be hot in here. It has been cold since the lantern went out.

== EP4-300
Garrod: I carried the coals out by hand that night. All but one.
Cobb: Which one?
Garrod: The one that walked out by itself.

== EP4-600
Rulf: Somebody is digging on level nine. We have eight levels.
Bero: Good work, though. Look at those walls.
Rulf: That's what worries me. None of us can do that.

== EP4-1200
Cobb: I found a lunch box. Nothing but gravel in it, and a note. "Have a good shift."
Garrod: That's my handwriting. I used to put one in every box.

== EP4-1800
Rulf: It's the old digger. When the seam ran out we parked it in the dark, and said we'd be right back.
Velda: When was that?
Rulf: Does this have to go in the minutes?

== EP4-2400
Garrod: It was cold. Up there a fire burned behind glass, and nobody sat by it.
Garrod: I'd have taken it too.

== EP4-2700
Cobb: If we take the flame out of its chest, it stops. I know a fuse when I see one.
Garrod: Then it gets another fire first. I have a forge. I have two hands. By tomorrow I'll have a plan.

== EP4-3000
: A forge fire goes in, the lantern's flame comes out. Garrod carries it up himself. It is a shorter way than last time.
Rulf: It wants to know when the shift ends.
Garrod: Now. Tell it now, and tell it thank you.
Velda: First a canyon, now a digger. Everybody wants an evening off.
