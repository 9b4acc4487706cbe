# Frost Harbour: an angler fish took the flame, and said thank you.

== EP3-1
Oskan: Welcome to Frost Harbour. The watch is here in full strength. That is me, and two men who polish.
Hulda: Come in before you freeze. The soup is hot and so is the cook.

== EP3-100
Kesta: There's a hole in the ice, right below the lantern. I didn't make it.
Dunmar: Round. Tidy. Bitten.

== EP3-300
Tamsa: I'm after a fish with a lantern on its head. It's this big.
Hulda: Your arms don't go that far.
Tamsa: That's why I need you to stand over there.

== EP3-500
Ivo: I have a recording. The last minute before the harbour went dark.
Velda: What do we hear at the end?
Ivo: I always stop before the end.

== EP3-1000
Dunmar: My ship lies down there. I read her the news at low tide. Lately somebody keeps a light on for her.
Oskan: Under water?
Dunmar: It comes closer when I get to the weather.

== EP3-1500
Tamsa: It got away again. It may do that twice.
Kesta: And the third time?
Tamsa: Then grandmother comes herself.

== EP3-1750
Ivo: All right. Play it to the end.
: Waves. A rope. Then a very large and very polite gulp.
Ivo: It says thank you. I was afraid of that for a whole year.

== EP3-2000
Tamsa: There. The lantern for the harbour, the fish for the sea.
Dunmar: It'll be dark down there now. For both of them.
Hulda: Then it gets one of the small lamps. We have forty, and it has manners.
Velda: One lamp, on loan, to one fish. Due back never.
