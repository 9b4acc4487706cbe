using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>Equipment boxes. All are opened at once. The game draws what they contain, and the server adds it.</summary>
public partial class StorageMgr
{
    const int Slots = Global.GEAR_COUNT, Roles = 3;

    public void BtnEBoxPressed()
    {
        Screen.goPopupEquipBox.Window.Show(DataMgr.equipData.Boxes);
        Screen.OpenPopupEquipBox();
    }

    public void BtnOpenEBoxPressed()
    {
        if (PurchaseChecks.RequireOnline())
            SendUnlessBusy(EquipGet());
    }

    /// <summary>Draws what the boxes contain, and returns the request that opens them. The boxes stay closed until its reply.</summary>
    IEnumerator EquipGet()
    {
        var boxes = DataMgr.equipData.Boxes;
        var found = OpenAll(boxes);
        return new Request<dEquipData>(Global.URL_EBoxOpen)
        {
            Body = new dEquipData(found, boxes),
            Covers = true,
            // After a lost reply the player may press again, which draws other pieces. They are dropped: the first request is sent again, and its pieces count.
            DuplicateKey = Global.URL_EBoxOpen,
            Busy = on => bLoading = on,
            ErrorTexts = { [ERROR_503_INVALID_REQUEST] = "error_invalidrequest", [ERROR_503_INVALID_DATA] = "error_invaliddata" },
            ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds }, // part of the protocol; our server never sends it, as opening is free
            Done = reply =>
            {
                TakeOverBoxes(reply);
                CurrentMgr.ReInitGear();
                if (curMgr != null)
                    ShowFound(found);
            },
        }.Send();
    }

    /// <param name="reply">The new numbers of pieces of the first grade, and the boxes that have arrived since.</param>
    static void TakeOverBoxes(dEquipData reply)
    {
        foreach (var (id, count) in reply.Pieces.Index())
        {
            var gear = DataMgr.GearOf(id);
            if (gear == null)
                continue;
            gear.IHave = count;
            ConnectDBMgr.UpdateGearData(id, count);
        }
        GameMgr.SetEquipBox(reply);
        ConnectDBMgr.UpdateEquipData(DataMgr.equipData);
    }

    /// <param name="found">Numbers of pieces. The index is the <c>ID</c> of the gear.</param>
    static void ShowFound(int[] found)
    {
        Screen.goPopupEquipGet.Window.Show(from piece in found.Select((count, id) => (Gear: DataMgr.GearOf(id), Count: count))
                                           where piece.Count > 0 && piece.Gear != null
                                           select (piece.Gear!, piece.Count));
        Screen.ClosePopupEquipBoxOnly();
        Screen.OpenPopupEquipGet();
    }

    static int[] OpenAll(int[] boxes)
    {
        var found = new int[Roles * Slots];
        foreach (var (kind, count) in boxes.Index())
            OpenEquipBox(kind, count, found);
        return found;
    }

    /// <summary>
    /// Opens boxes of a kind and adds what they contain to <paramref name="ariget"/>: numbers of pieces of the first grade, whose index is the <c>ID</c> of the
    /// gear. Without an array it makes one.
    /// </summary>
    public static int[] OpenEquipBox(int ieboxtype, int ieboxcnt, int[]? ariget)
    {
        var found = ariget ?? new int[Roles * Slots];
        for (var box = 0; box < ieboxcnt; box++)
        {
            var (role, slot) = DrawPiece(ieboxtype);
            if (role >= 0 && slot >= 0)
                found[GearID(grade: 0, role, slot)]++;
        }
        return found;
    }

    /// <summary>Draws the role and the slot of a piece. One of them is -1 if nothing was drawn.</summary>
    static (int Role, int Slot) DrawPiece(int boxtype)
    {
        var roleChances = DataMgr.constData.arIEBoxProbPos;
        var slotChances = DataMgr.constData.arIEBoxProbPart;
        // The numbers of the kinds: 0 is the box for all, then follows one for each role, then one for each slot.
        if (boxtype >= Global.EBoxWeapon) // a box for one slot
            return (Draw(roleChances), boxtype - Global.EBoxWeapon);
        if (boxtype >= Global.EBoxTank) // a box for one role
            return (boxtype - Global.EBoxTank, Draw(slotChances));
        // A box for all: draws a slot, then a role. If no role is drawn, it tries the next slot. At present that doesn't happen, as the chances add up to 1000.
        var firstSlot = Draw(slotChances);
        if (firstSlot < 0)
            return (-1, -1);
        for (var slot = firstSlot; slot < Slots; slot++)
        {
            var role = Draw(roleChances);
            if (role >= 0)
                return (role, slot);
        }
        return (-1, -1);
    }

    /// <summary>Draws an index by its chance, in thousandths. -1 if the chances add up to less than 1000 and none was drawn.</summary>
    static int Draw(int[] chances)
    {
        var drawn = GameRandom.Range(0, Global.IEBoxProbMax);
        for (var index = 0; index < chances.Length; index++)
        {
            drawn -= chances[index];
            if (drawn < 0)
                return index;
        }
        return -1;
    }
}
