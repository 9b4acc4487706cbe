/*
 * Serves the requests that move gear between a player's stock and the slots of characters, turn
 * pieces into others, and empty gear boxes. Two records have to agree: a slot holds a gear ID, and
 * EquipCount of that gear is the number of slots that hold it. Handlers for a single character
 * therefore go through Change, which updates both. Composing uses up only pieces that Spare counts
 * as not worn, and boxes add to the stock once CanHold has accepted what the game reports.
 */
using Game;
using static Server.Operation;

namespace Server;

/// <summary>Gear: wearing it, composing it, and opening boxes.</summary>
static class GearBench
{
    public static readonly Operation[] Operations =
    [
        Post(Global.URL_GearSet, PutOn),
        Post(Global.URL_GearUnset, TakeOff),
        Post(Global.URL_SetGearAllByChar, PutOnBest),
        Post(Global.URL_UnsetGearAllByChar, TakeOffAll),
        Get(Global.URL_UnsetGearAll, visit =>
        {
            // Clears both records directly instead of through Change: all slots become empty, so
            // all counts must become 0.
            foreach (var character in visit.Player.Characters)
                for (var slot = 0; slot < Global.GEAR_COUNT; slot++)
                    character.Worn(slot) = Nothing;
            foreach (var gear in visit.Player.Gear)
                gear.EquipCount = 0;
            return visit.Nothing();
        }),
        Post(Global.URL_GearCompose, (visit, made, material) => Compose(visit, made, material, times: 1)),
        Post(Global.URL_GearComposeOne, (visit, made, material) =>
        {
            // Whole compositions only: if one costs 5 pieces, 17 spare ones give 3. Compose then
            // checks that the material belongs to the gear.
            var times = Spare(Stock(visit, material)) / Master.Constants.I_ComposeCount;
            Need(times > 0, Senseless);
            return Compose(visit, made, material, times);
        }),
        Post(Global.URL_GearComposeByGrade, ComposeGrade),
        Post<dEquipData>(Global.URL_EBoxOpen, OpenBoxes),
    ];

    /// <summary>An empty slot. 0 would be a piece of gear.</summary>
    const int Nothing = -1;

    /// <summary>
    /// Returns the player's own entry, so changes to it change the stock. A gear ID without an
    /// entry refuses the request.
    /// </summary>
    static jGearData Stock(Visit visit, int id) => Array.Find(visit.Player.Gear, gear => gear.ID == id) ?? throw new Refusal(Unknown);

    /// <summary>
    /// Pieces that no character wears: with 3 owned and 2 worn, 1 is spare.
    /// </summary>
    static int Spare(jGearData gear) => gear.IHave - gear.EquipCount;

    static bool Fits(dGearData gear, jCharData character, int slot) => gear.GType == slot && gear.PType == Master.Characters[character.ID].PType;

    /// <summary>
    /// Returns a reference to the field, so that callers can both read and assign the slot. Loops
    /// run up to Global.GEAR_COUNT, so each slot below it needs a case here.
    /// </summary>
    static ref int Worn(this jCharData character, int slot)
    {
        switch (slot)
        {
            case 0: return ref character.EquipLevel1;
            case 1: return ref character.EquipLevel2;
            case 2: return ref character.EquipLevel3;
            case 3: return ref character.EquipLevel4;
            case 4: return ref character.EquipLevel5;
            default: throw new Refusal(Senseless);
        }
    }

    /// <summary>Changes what a character wears in a slot. Returns what it wore before, or null.</summary>
    static jGearData? Change(Visit visit, jCharData character, int slot, int gear)
    {
        // Resolved first, so that an invalid slot is refused before a count changes.
        ref var worn = ref character.Worn(slot);
        var before = worn == Nothing ? null : Stock(visit, worn);
        if (before != null)
            before.EquipCount--;
        // Doesn't check for a spare piece. PutOn and PutOnBest do that before they call.
        if (gear != Nothing)
            Stock(visit, gear).EquipCount++;
        worn = gear;
        return before;
    }

    static object PutOn(Visit visit, int hero, int slot, int piece)
    {
        var character = visit.Player.Owned(hero);
        Need(Fits(Master.Gear.Named(piece), character, slot), Senseless);
        var gear = Stock(visit, piece);
        // Wearing the same piece again would change nothing, but would still raise the counters
        // below.
        Need(character.Worn(slot) != gear.ID, Differs);
        Need(Spare(gear) > 0, Unknown);
        var before = Change(visit, character, slot, gear.ID);
        visit.Player.Day.EquipSet++;
        visit.Player.Counts[Global.COND_EquipSet]++;
        return new jIdLvBody(before?.ID ?? Nothing, before?.EquipCount ?? 0, gear.EquipCount);
    }

    static object TakeOff(Visit visit, int hero, int slot)
    {
        var before = Change(visit, visit.Player.Owned(hero), slot, Nothing);
        // Can follow the change, because for an empty slot Change only writes -1 over -1.
        Need(before != null, Senseless);
        return new jIdLvBody(before.ID, before.EquipCount);
    }

    static object PutOnBest(Visit visit, int hero)
    {
        var character = visit.Player.Owned(hero);
        List<jTypeIdLv> changes = [];
        for (var slot = 0; slot < Global.GEAR_COUNT; slot++)
        {
            // An empty slot ranks as -1, so that even gear of grade 0 is better than nothing.
            var grade = character.Worn(slot) is var worn and not Nothing ? Master.Gear[worn].BaseStar : -1;
            // Only a strictly higher grade counts, so gear of equal grade isn't swapped. With
            // grade 2 worn and spare pieces of grades 2, 3 and 4, the one of grade 4 is taken.
            // MaxBy returns null if nothing qualifies.
            var best = Master.Tables.gearDatas!.Where(gear => gear.BaseStar > grade && Fits(gear, character, slot) && Spare(Stock(visit, gear.ID)) > 0).MaxBy(gear => gear.BaseStar);
            if (best == null)
                continue;
            var before = Change(visit, character, slot, best.ID);
            changes.Add(new()
            {
                dataType = slot,
                dataId = before?.ID ?? Nothing,
                dataLv = before?.EquipCount ?? 0,
                dataLv2 = best.ID,
                dataLv3 = Stock(visit, best.ID).EquipCount,
            });
        }
        visit.Player.Day.EquipSet += changes.Count;
        visit.Player.Counts[Global.COND_EquipSet] += changes.Count;
        return changes is [] ? visit.Nothing() : new JsonTypeIdLv { items = [.. changes] };
    }

    static object TakeOffAll(Visit visit, int hero)
    {
        var character = visit.Player.Owned(hero);
        // The query changes the slots while it runs, so ToArray makes it run exactly once. OfType
        // drops the nulls of slots that were empty.
        var before = Enumerable.Range(0, Global.GEAR_COUNT).Select(slot => Change(visit, character, slot, Nothing)).OfType<jGearData>().ToArray();
        return before is [] ? visit.Nothing() : new JsonIdLvData { items = [.. before.Select(gear => new jIdLvBody(gear.ID, gear.EquipCount))] };
    }

    static object Compose(Visit visit, int made, int material, int times)
    {
        // A negative MaterialID marks gear that can't be composed. Without the first condition, a
        // request with the same negative number would match it.
        Need(material >= 0 && Master.Gear.Named(made).MaterialID == material, Senseless);
        var (gear, spent) = (Stock(visit, made), Stock(visit, material));
        Need(Spare(spent) >= times * Master.Constants.I_ComposeCount, TooLittle);
        Compose(visit, gear, spent, times);
        return new jIdLvBody(gear.IHave, spent.IHave);
    }

    static void Compose(Visit visit, jGearData gear, jGearData material, int times)
    {
        // Relies on the callers to have checked the spare pieces. Otherwise IHave could fall below
        // EquipCount.
        material.IHave -= times * Master.Constants.I_ComposeCount;
        gear.IHave += times;
        visit.Player.Counts[Global.COND_EquipComposeMonth] += times;
    }

    /// <summary>Composes as many pieces of a grade as the spare pieces of the grade below allow, for one slot or for all.</summary>
    static object ComposeGrade(Visit visit, int slot, int grade)
    {
        HashSet<jGearData> changed = [];
        // A negative slot selects all slots.
        foreach (var made in Master.Tables.gearDatas!.Where(row => row.BaseStar == grade && row.MaterialID >= 0 && (slot < 0 || row.GType == slot)))
        {
            var (gear, material) = (Stock(visit, made.ID), Stock(visit, made.MaterialID));
            var times = Spare(material) / Master.Constants.I_ComposeCount;
            if (times == 0)
                continue;
            Compose(visit, gear, material, times);
            changed.UnionWith([gear, material]);
        }
        Need(changed.Count > 0, TooLittle);
        // Counts are read after the loop, so an entry that was changed more than once is reported
        // with its final count.
        return new JsonIdLvData { items = [.. changed.Select(gear => new jIdLvBody(gear.ID, gear.IHave))] };
    }

    /// <summary>Opens all boxes at once. The game draws the pieces and reports them.</summary>
    static object OpenBoxes(Visit visit, dEquipData told)
    {
        // A copy of the counts, since the boxes are set to 0 below and their sum is still needed
        // for the counter.
        var boxes = Enumerable.Range(0, Box.Kinds).Select(kind => visit.Player.Boxes.Of(kind)).ToArray();
        Need(boxes.Select((count, kind) => count == told.Of(kind)).All(same => same), Unknown);
        Need(CanHold(boxes, told.Pieces), Unknown);
        for (var kind = 0; kind < Box.Kinds; kind++)
            visit.Player.Boxes.Of(kind) = 0;
        var pieces = told.Pieces;
        // The position in the list is the gear ID.
        for (var id = 0; id < pieces.Length; id++)
            Stock(visit, id).IHave += pieces[id];
        visit.Player.Counts[Global.COND_EBoxCnt] += boxes.Sum();
        return visit.Player.EquipData();
    }

    /// <summary>
    /// Whether these boxes can have held these pieces. Kinds 1 to 3 hold gear for one role (<c>PType</c>), 4 to 8 gear of one slot, and 0 any gear. It is
    /// possible if, for every selection of roles and slots, there are enough boxes for the pieces that belong to both.
    /// </summary>
    static bool CanHold(int[] boxes, int[] pieces)
    {
        const int parts = 3, slots = Global.GEAR_COUNT;
        // Each number is one selection: bits 0 to 2 are the roles, the next ones the slots.
        // Addition binds tighter than the shift, so five slots make 1 << 8 = 256 selections.
        return pieces.All(count => count >= 0) && Enumerable.Range(0, 1 << parts + slots).All(choice =>
        {
            var room = (long)boxes[0];
            // Bit kind - 1 belongs to a kind: kind 2 is bit 1, the second role, and kind 4 is bit
            // 3, the first slot.
            for (var kind = 1; kind < boxes.Length; kind++)
                room += Chosen(kind - 1) ? boxes[kind] : 0;
            // IDs run through the slots of one role, then the next role. With five slots, ID 7 is
            // role 1 and slot 2, so it counts if bits 1 and 5 are set. Three such pieces fail if
            // kinds 0, 2 and 6 have only two boxes together.
            return pieces.Where((_, id) => Chosen(id / slots) && Chosen(parts + id % slots)).Sum(count => (long)count) <= room;

            bool Chosen(int bit) => (choice >> bit & 1) == 1;
        });
    }
}
