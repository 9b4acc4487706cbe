# Dusk Meadow: a dragon with hay fever sneezed its lantern out.
# ScenarioData.tsv says after which stage each scene of the lands plays. The number in its name can be another one.

== EP1-10
Tavi: That's our lantern, up on the hill. It was out when I got up. I get up early.
Elsin: I was on guard. I heard the wind take a breath, and then it was dark.
Velda: Wind doesn't take a breath. I'll write that down.

== EP1-25
Posy: My first patient stood in this field. He was made of straw. He's fine now.
Jory: The hay is singed here.
Posy: And sneezed on. I can tell.

== EP1-50
Piet: Whoever sat on this fence weighs as much as forty cows. I did the sum.
Elsin: Can you draw it?
Piet: The fence? Yes.

== EP1-75
Hanne: Supper's ready. Before anybody asks, the dragon took the big pot.
Tavi: There's a dragon?
Hanne: There's no pot. One thing at a time.

== EP1-100
: Behind the hill, something very large breathes in.
Elsin: That's it. That's the wind.
Tavi: The wind has scales.

== EP1-101
Tavi: It ran away! And it said "excuse me".
Velda: How do you say that with a snout that size? Never mind. Noted.

== EP1-200
Posy: Red eyes, wet nose, and only in the meadow. I know what that is.
Elsin: Wickedness?
Posy: Grass.

== EP1-300
Jory: I left it a handkerchief on the road. Well, a tablecloth.
Tavi: Did it take it?
Jory: It brought it back. Washed.

== EP1-400
Elsin: I guarded that lantern against thieves, storms and boys with ladders. Nobody told me about hay fever.
Velda: It doesn't have to be in the minutes.
Elsin: Write it down. Somebody else will have a dragon one day.

== EP1-500
: The dragon holds its breath. Elsin climbs the ladder. The meadow turns gold, as far as the fence and a little beyond.
Posy: One spoonful every spring, and no rolling in the clover.
Elsin: That's one. Where is the next lantern?
Jory: In the canyon. About that. I may have to apologise to somebody.
