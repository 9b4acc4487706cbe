using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>Gear boxes. All are opened at once. The game draws what they contain, and the server adds it.</summary>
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

    IEnumerator EquipGet()
    {
        var boxes = DataMgr.equipData;
        var ariget = DrawAll(boxes.Boxes);
        return new Request<dEquipData>(Global.URL_EBoxOpen)
        {
            Body = new dEquipData(ariget, boxes.Boxes),
            Covers = true,
            DuplicateKey = Global.URL_EBoxOpen, // the player asks for the same, whatever was drawn
            Busy = on => bLoading = on,
            ErrorTexts = { [ERROR_503_INVALID_REQUEST] = "error_invalidrequest", [ERROR_503_INVALID_DATA] = "error_invaliddata" },
            ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds },
            Done = reply =>
            {
                TakeOverBoxes(reply);
                Shown.ReInitGear();
                ShowFound(ariget);
            },
        }.Send();
    }

    /// <param name="reply">The new numbers of pieces of the first grade, and the boxes that have arrived since.</param>
    static void TakeOverBoxes(dEquipData reply)
    {
        foreach (var (id, count) in reply.Pieces.Index())
        {
            if (DataMgr.GearOf(id) is not { } gear)
                continue;
            gear.IHave = count;
            ConnectDBMgr.UpdateGearData(id, count);
        }
        GameMgr.SetEquipBox(reply);
        ConnectDBMgr.UpdateEquipData(DataMgr.equipData);
    }

    void ShowFound(int[] found)
    {
        Screen.goPopupEquipGet.Window.Show(from piece in found.Index()
                                           where piece.Item > 0 && DataMgr.GearOf(piece.Index) != null
                                           select (DataMgr.GearOf(piece.Index)!, piece.Item));
        Screen.ClosePopupEquipBoxOnly();
        Screen.OpenPopupEquipGet();
    }

    static int[] DrawAll(int[] boxes)
    {
        int[]? found = null;
        foreach (var (kind, count) in boxes.Index())
            found = OpenEquipBox(kind, count, found);
        return found!;
    }

    /// <summary>
    /// Opens boxes of a kind and adds what they contain to <paramref name="ariget"/>: numbers of pieces by role and slot,
    /// whose index is the <c>ID</c> of the gear.
    /// </summary>
    public static int[] OpenEquipBox(int ieboxtype, int ieboxcnt, int[]? ariget)
    {
        var (found, roles, slots) = (ariget ?? new int[Roles * Slots], DataMgr.constData.arIEBoxProbPos, DataMgr.constData.arIEBoxProbPart);
        for (; ieboxcnt > 0; ieboxcnt--)
            switch (ieboxtype)
            {
                case >= Global.EBoxWeapon:
                    Put(Draw(roles), ieboxtype - Global.EBoxWeapon);
                    break;
                case >= Global.EBoxTank:
                    Put(ieboxtype - Global.EBoxTank, Draw(slots));
                    break;
                default:
                    var slot = Draw(slots);
                    while (slot >= 0 && slot < Slots && !Put(Draw(roles), slot))
                        slot++; // no role was drawn: try the next slot
                    break;
            }
        return found;

        bool Put(int role, int slot)
        {
            if (role < 0 || slot < 0)
                return false;
            found[role * Slots + slot]++;
            return true;
        }
    }

    /// <summary>Draws an index by its chance, in thousandths. -1 if the chances add up to less than 1000 and none was drawn.</summary>
    static int Draw(int[] chances)
    {
        var lot = GameRandom.Range(0, Global.IEBoxProbMax);
        for (var place = 0; place < chances.Length; place++)
        {
            lot -= chances[place];
            if (lot < 0)
                return place;
        }
        return -1;
    }
}
