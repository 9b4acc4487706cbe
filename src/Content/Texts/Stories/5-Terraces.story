# The Clockwork Terraces: the king in the clock has one minute a day, and wanted to keep it.

== EP5-1
Kirie: Good morning!
Mikka: It's midnight.
Kirie: It has been midnight for a year. I'm doing what I can.

== EP5-800
Odra: Every wheel up here turns, and the big hand doesn't move. Something is leaning on it.
Faro: The book says that at midnight a king comes out of the clock, bows, and goes back in.
Odra: And does he?
Faro: He comes out.

== EP5-1600
Mikka: I ran away from the academy a year ago. I'm still not late for class.
Odra: They sent you a bill.
Mikka: Dated today. They are all dated today.

== EP5-2400
Nim: My launcher plays the song of the hours. He hums along. He's good.
Odra: Nim, he put out the lantern.
Nim: I didn't say he's nice. I said he's good.

== EP5-3200
Faro: Here it is. He gets one minute a day. Sixty seconds outside, since the clock was built.
Velda: So he stopped it at the best one.
Faro: You say that as if you knew somebody like him.
Velda: I know a lampwright.

== EP5-4000
Odra: New plan. From midnight to one, the clock is his. He winds it, he looks at the stars, he goes to bed.
: The king bows. The big hand moves. All over the terraces, people begin to yawn.
Kirie: But six o'clock stays mine.
