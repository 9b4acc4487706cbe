using Game;
using static Server.Operation;

namespace Server;

/// <summary>Gear: wearing it, composing it, and opening boxes.</summary>
static class GearOperations
{
    public static readonly Operation[] Operations =
    [
        Post(Global.URL_GearSet, PutOn),
        Post(Global.URL_GearUnset, TakeOff),
        Post(Global.URL_SetGearAllByChar, PutOnBest),
        Post(Global.URL_UnsetGearAllByChar, TakeOffAll),
        Get(Global.URL_UnsetGearAll, request =>
        {
            foreach (var character in request.Player.Characters)
                for (var slot = 0; slot < Global.GEAR_COUNT; slot++)
                    character.GearSlot(slot) = Empty;
            foreach (var gear in request.Player.Gear)
                gear.EquipCount = 0;
            return request.NoData();
        }),
        Post(Global.URL_GearCompose, (request, gear, material) => Compose(request, gear, material, times: 1)),
        Post(Global.URL_GearComposeOne, (request, gear, material) =>
        {
            // One kind of gear, of which as many pieces as possible are made.
            var times = SpareCount(StockOf(request, material)) / MasterData.Constants.I_ComposeCount;
            Require(times > 0, InvalidRequest);
            return Compose(request, gear, material, times);
        }),
        Post(Global.URL_GearComposeByGrade, ComposeGrade),
        Post<dEquipData>(Global.URL_EBoxOpen, OpenBoxes),
    ];

    /// <summary>An empty slot. 0 would be a piece of gear.</summary>
    const int Empty = -1;

    static jGearData StockOf(RequestContext request, int id)
        => Array.Find(request.Player.Gear, gear => gear.ID == id) ?? throw new RefusedException(Unknown);

    static int SpareCount(jGearData gear) => gear.IHave - gear.EquipCount;

    static bool Fits(dGearData gear, jCharData character, int slot)
        => gear.GType == slot && gear.PType == MasterData.Characters[character.ID].PType;

    static ref int GearSlot(this jCharData character, int slot)
    {
        switch (slot)
        {
            case 0: return ref character.EquipLevel1;
            case 1: return ref character.EquipLevel2;
            case 2: return ref character.EquipLevel3;
            case 3: return ref character.EquipLevel4;
            case 4: return ref character.EquipLevel5;
            default: throw new RefusedException(InvalidRequest);
        }
    }

    /// <summary>Changes what a character wears in a slot. Returns what it wore before, or null.</summary>
    static jGearData? ChangeGear(RequestContext request, jCharData character, int slot, int gear)
    {
        ref var worn = ref character.GearSlot(slot);
        var before = worn == Empty ? null : StockOf(request, worn);
        if (before != null)
            before.EquipCount--;
        if (gear != Empty)
            StockOf(request, gear).EquipCount++;
        worn = gear;
        return before;
    }

    static object PutOn(RequestContext request, int hero, int slot, int piece)
    {
        var character = request.Player.Owned(hero);
        Require(Fits(MasterData.Gear.GetOrRefuse(piece), character, slot), InvalidRequest);
        var gear = StockOf(request, piece);
        Require(character.GearSlot(slot) != gear.ID, StateDiffers);
        Require(SpareCount(gear) > 0, Unknown);
        var before = ChangeGear(request, character, slot, gear.ID);
        request.Player.Day.EquipSet++;
        request.Player.Counts[Global.COND_EquipSet]++;
        return new jIdLvBody(before?.ID ?? Empty, before?.EquipCount ?? 0, gear.EquipCount);
    }

    static object TakeOff(RequestContext request, int hero, int slot)
    {
        var before = ChangeGear(request, request.Player.Owned(hero), slot, Empty);
        Require(before != null, InvalidRequest);
        return new jIdLvBody(before.ID, before.EquipCount);
    }

    static object PutOnBest(RequestContext request, int hero)
    {
        var character = request.Player.Owned(hero);
        List<jTypeIdLv> changes = [];
        for (var slot = 0; slot < Global.GEAR_COUNT; slot++)
        {
            var worn = character.GearSlot(slot);
            var grade = worn == Empty ? -1 : MasterData.Gear[worn].BaseStar;
            var better = MasterData.Tables.gearDatas!.Where(gear => gear.BaseStar > grade && Fits(gear, character, slot));
            var best = better.Where(gear => SpareCount(StockOf(request, gear.ID)) > 0).MaxBy(gear => gear.BaseStar);
            if (best == null)
                continue;
            var before = ChangeGear(request, character, slot, best.ID);
            changes.Add(new()
            {
                dataType = slot,
                dataId = before?.ID ?? Empty,
                dataLv = before?.EquipCount ?? 0,
                dataLv2 = best.ID,
                dataLv3 = StockOf(request, best.ID).EquipCount,
            });
        }
        request.Player.Day.EquipSet += changes.Count;
        request.Player.Counts[Global.COND_EquipSet] += changes.Count;
        return changes is [] ? request.NoData() : new JsonTypeIdLv { items = [.. changes] };
    }

    static object TakeOffAll(RequestContext request, int hero)
    {
        var character = request.Player.Owned(hero);
        List<jGearData> takenOff = [];
        for (var slot = 0; slot < Global.GEAR_COUNT; slot++)
        {
            var gear = ChangeGear(request, character, slot, Empty);
            if (gear != null)
                takenOff.Add(gear);
        }
        return takenOff is []
            ? request.NoData()
            : new JsonIdLvData { items = [.. takenOff.Select(gear => new jIdLvBody(gear.ID, gear.EquipCount))] };
    }

    static object Compose(RequestContext request, int gearId, int materialId, int times)
    {
        Require(materialId >= 0 && MasterData.Gear.GetOrRefuse(gearId).MaterialID == materialId, InvalidRequest);
        var (gear, material) = (StockOf(request, gearId), StockOf(request, materialId));
        Require(SpareCount(material) >= times * MasterData.Constants.I_ComposeCount, NotEnough);
        Compose(request, gear, material, times);
        return new jIdLvBody(gear.IHave, material.IHave);
    }

    static void Compose(RequestContext request, jGearData gear, jGearData material, int times)
    {
        material.IHave -= times * MasterData.Constants.I_ComposeCount;
        gear.IHave += times;
        request.Player.Counts[Global.COND_EquipComposeMonth] += times;
    }

    /// <summary>Composes as many pieces of a grade as the spare pieces of the grade below allow, for one slot or for all.</summary>
    static object ComposeGrade(RequestContext request, int slot, int grade)
    {
        HashSet<jGearData> changed = [];
        var composable = MasterData.Tables.gearDatas!.Where(row => row.BaseStar == grade && row.MaterialID >= 0);
        foreach (var row in composable.Where(row => slot < 0 || row.GType == slot))
        {
            var (gear, material) = (StockOf(request, row.ID), StockOf(request, row.MaterialID));
            var times = SpareCount(material) / MasterData.Constants.I_ComposeCount;
            if (times == 0)
                continue;
            Compose(request, gear, material, times);
            changed.UnionWith([gear, material]);
        }
        Require(changed.Count > 0, NotEnough);
        return new JsonIdLvData { items = [.. changed.Select(gear => new jIdLvBody(gear.ID, gear.IHave))] };
    }

    /// <summary>Opens all boxes at once. The game draws the pieces and reports them.</summary>
    static object OpenBoxes(RequestContext request, dEquipData opened)
    {
        var boxes = Enumerable.Range(0, Box.Kinds).Select(kind => request.Player.Boxes.CountOf(kind)).ToArray();
        Require(Enumerable.Range(0, Box.Kinds).All(kind => opened.CountOf(kind) == boxes[kind]), Unknown);
        Require(CanHold(boxes, opened.Pieces), Unknown);
        for (var kind = 0; kind < Box.Kinds; kind++)
        {
            ref var boxCount = ref request.Player.Boxes.CountOf(kind);
            boxCount = 0;
        }
        var pieces = opened.Pieces;
        for (var id = 0; id < pieces.Length; id++)
            StockOf(request, id).IHave += pieces[id];
        request.Player.Counts[Global.COND_EBoxCnt] += boxes.Sum();
        return request.Player.CompleteEquipData();
    }

    /// <summary>
    /// Whether these boxes can have held these pieces. Kinds 1 to 3 hold gear for one role (<c>PType</c>), 4 to 8 gear of one slot, and 0 any gear. For
    /// example, the pieces for role 1 and slot 2 can only come from boxes for this role, boxes for this slot, and boxes for any gear. So there can't be more of
    /// them than of these boxes together. The same is checked for each selection of several roles and slots. By Hall's marriage theorem that is enough: any other
    /// set of pieces is part of a selection that can come from the same boxes.
    /// </summary>
    static bool CanHold(int[] boxes, int[] pieces)
    {
        const int roles = 3, slots = Global.GEAR_COUNT;
        if (pieces.Any(count => count < 0))
            return false;
        // The bits of a selection are first the roles, then the slots.
        const int selections = 1 << (roles + slots);
        for (var selection = 0; selection < selections; selection++)
            if (PiecesIn(selection) > BoxesFor(selection))
                return false;
        return true;

        static bool IsSelected(int selection, int bit) => ((selection >> bit) & 1) == 1;

        long PiecesIn(int selection)
        {
            var count = 0L;
            for (var id = 0; id < pieces.Length; id++)
            {
                var (role, slot) = (id / slots, id % slots); // pieces are ordered by role, then by slot
                if (IsSelected(selection, role) && IsSelected(selection, roles + slot))
                    count += pieces[id];
            }
            return count;
        }

        long BoxesFor(int selection)
        {
            long count = boxes[0];
            for (var kind = 1; kind < boxes.Length; kind++)
                if (IsSelected(selection, kind - 1)) // the bits have the order of the kinds
                    count += boxes[kind];
            return count;
        }
    }
}
