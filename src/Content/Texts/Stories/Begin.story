# Over the title, while the first downloads come in.
== MainDownload
: Night is a sea in Lunavere, and it has a tide.
: Eight great lanterns used to hold it back. One by one they went out, and nobody can say why.
: What lived quietly at the edge of the dark came ashore. People call it the Hush.
: You keep a small lantern with six sides. It can do one thing that the great ones can't.
: It remembers the way back to dusk.

# For whoever tries out a hero.
== CharacterTest
Velda: One, two, eight. Can you hear me at the back?
