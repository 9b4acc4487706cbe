# The Mirror Marsh: a reflection only did what the real one does.

== EP6-1
Kitsa: Step where I step, and say thank you to the reeds.
Oona: Tea first, dear.
Kitsa: Tea first. Then the reeds.

== EP6-1000
Hisa: The lantern in the water still burns. Only the one up here is out.
Kitsa: That's not how mirrors work.
Hisa: Tell the marsh. It thinks it is doing well.

== EP6-2000
Oona: There's a tall gentleman in my pond, with a lamp for a head. He comes at eight and blows out the light.
Velda: And on the shore?
Oona: Nobody, dear. I left him a biscuit all the same.

== EP6-3000
Noctra: I know that walk. That's the Keeper from the Dark Lighthouse. He lit all eight of them, long ago.
Velda: Then why does he put them out?
Noctra: Ask the one who isn't wet.

== EP6-4000
Hisa: I danced, and he danced. I bowed, and he bowed. He only does what he sees.
Kitsa: Then somebody should show him something better.

== EP6-5000
: You hold your lantern over the water. In the pond, the tall one lifts his. Both of them burn.
Oona: There. He only needed showing.
Noctra: His hand was shaking. That wasn't the water.
