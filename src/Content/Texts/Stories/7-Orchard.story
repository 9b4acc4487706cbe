# The Sky Orchard: the trees had not slept for three hundred years, so the stag put out their light.

== EP7-1
Mirelle: Welcome to the Sky Orchard. No running, no shouting, no looking down.
Willum: And softly, please. The trees are asleep. I've never seen them do that.

== EP7-3500
Fenna: Light all night, for three hundred years. Blossom, apples, blossom, apples. I never gave it a thought.
Fenna: The birds did. They moved out.

== EP7-4000
Lisola: As princess, I ordered the lantern to be lit again. Something with antlers ate the order.
Mirelle: You were elected for one day.
Lisola: It's the same day. It never got dark.

== EP7-4500
Willum: My big pumpkin rolled over the edge the night the light went out. I thought I had hit it.
Selka: You hit a cloud. The cloud says hello.
Willum: I've been sorry for a year. Who gives me that back?

== EP7-5000
Selka: He is older than the orchard. When they hung up the lantern, nobody asked him.
Mirelle: There was a form.
Selka: He has hooves, Mirelle.

== EP7-5500
Fenna: He could have pushed us over the edge, twice. He stepped aside.
Mirelle: Stepping aside is against the rules up here.
Fenna: Whose rules?

== EP7-6000
Selka: He says the light may come back if the night may come too.
Velda: That makes four who want closing hours. I'm beginning to see something.

== EP7-6500
: The lantern burns until the last basket is in. Then Mirelle blows it out herself, and signs for it.
Emmer: Seven. Do you know what happens at the eighth?
Velda: Who let you in?
Emmer: You did. You always do.
