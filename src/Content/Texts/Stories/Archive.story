# The Drowned Archive: when it opens, and behind its last door on each floor.

== Archive
Faro: The Drowned Archive. No running, please. The floor is a lake.
Corvin: Every secret of Lunavere is down here, behind four hundred locks. I counted. I'm very happy.

== Archive-1
Faro: This shelf was due back before the flood.
Corvin: I'll bring it back. I only want to see how it ends.

== Archive-2
Corvin: A locked box inside a locked box inside a locked box.
Faro: And in the last one?
Corvin: A spare key.

== Archive-3
Odeth: They kept a list of every light that ever went out. It's very long, and very tidy.
Faro: Turn it over. On the back are those that were lit again.

== Archive-4
Faro: The last room. Nobody has been here since the water came.
Corvin: Then who put the kettle on?
