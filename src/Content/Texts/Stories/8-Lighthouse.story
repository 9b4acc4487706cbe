# The Dark Lighthouse: the first lampwright was never relieved.

== EP8-1
Brannok: I used to keep this place. Dark tower, dark stairs, dark soup. Then it got bright by accident, and I was out of work.
Odeth: I was the accident.

== EP8-2000
Odeth: He was the first lampwright. People were afraid of the dark, so he lit a lantern. Then seven more.
Odeth: And then he had to keep them burning. Every night, for three hundred years.
Velda: Who relieved him?
Odeth: There it is. That's the question.

== EP8-4000
Noctra: I grew up in the Hush. It's no monster. It's what the night sounds like when nobody is afraid.
Tavi: It threw a golem at me.
Noctra: It has been locked out for three hundred years. It's in a mood.

== EP8-6000
Emmer: We have been on these stairs before. At the last door you turn the evening back.
Velda: There's nothing about that in the minutes.
Emmer: No. You keep the evenings that you remember. I keep the others. That's what the ninth lantern is for.

== EP8-8000
@ShowVerticalWin Page: The Keeper looks at your lantern for a long time. Then he puts down his crook, and sits.
@page
@ShowVerticalWin Page: It is his first chair in three hundred years. Elsin sits down next to him. She had been waiting for somebody to start.
@page
@HideVerticalWin
@hold
Velda: From dusk to bedtime. Eight lanterns, eight keepers, and every one of them gets an evening off. Who is for it?
: Even the Hush is for it. You can hear it: nothing at all.
Emmer: That's new. That has never happened before.
Tavi: So what do we do tomorrow?
Velda: Tomorrow we light eight lanterns. And at ten we put them out.
