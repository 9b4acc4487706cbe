# Echo Canyon: the canyon itself wanted some quiet.

== EP2-1
Jory: Good evening, canyon!
: ... evening, canyon ... canyon ... not so loud ...
Betta: That last bit was new.

== EP2-250
Zurie: I carry letters across. Lately they come back. "Return to sender", scratched in with gravel.
Velda: Whose handwriting is it?
Zurie: The north wall's.

== EP2-500
Bero: I knocked, as I always do. Something knocked back and asked me to keep it down.
Betta: You hadn't said anything.
Bero: That's what I told it. It said, lower.

== EP2-750
Jory: All right. When I was eight I shouted a rude word in here, to see how long it lasts.
Velda: And?
Jory: It comes by on Tuesdays.

== EP2-1000
Jory: Canyon? I'm sorry. I practised saying it quietly.
: For the first time in three hundred years, nothing comes back.
: Then, high up on the north wall, a hand of stone lights the lantern.
Betta: It would like a lullaby at nine. And after that, closing hours.
Velda: Closing hours, for a light. That's a first.
