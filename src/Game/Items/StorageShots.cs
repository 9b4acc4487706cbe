/*
 * Defines the screenshots of the storage and its popups. A shot made by Open first overwrites the
 * player's data through GiveGoods, then opens the storage, and last runs its own action to reach
 * the wanted tab or popup. The actions therefore start from the owned gear tab with known goods.
 * They need a live StorageMgr and game screen.
 */
using Engine;

namespace Game;

public abstract class StorageShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Open("owned", _ => { }),
        Open("worn", storage => storage.BtnTabPressed(StorageMgr.Worn)),
        Open("forge", storage => storage.BtnTabPressed(StorageMgr.Forge)),
        Open("forge-top", storage =>
        {
            storage.BtnTabPressed(StorageMgr.Forge);
            storage.BtnToGradePressed(Global.COMPOSE_STAR);
        }),
        Open("goods", storage => storage.BtnVtabPressed(StorageMgr.Goods)),
        Open("souls", storage => storage.BtnVtabPressed(StorageMgr.Souls)),
        Open("piece", storage => storage.BtnGearItemHavePressed(index: 17)),
        Open("piece-worn", storage => storage.BtnGearItemEquipPressed(index: 62, DataMgr.iCharBattleList[0])),
        Open("piece-info", storage => storage.BtnGearInfoPressed(index: 3)),
        Open("forge-all", storage => storage.BtnAllComposeByGradePressed(iGrade: 2)),
        Open("forged", storage =>
        {
            storage.BtnAllComposeByGradePressed(iGrade: 2);
            GameUIMgr.curMgr!.goPopupComposeAllByGrade.Window.ShowMade(pieces: 14);
        }),
        Open("take-all-off", storage => storage.BtnUnEquipAllGearPressed()),
        Open("boxes", storage => storage.BtnEBoxPressed()),
        Open("boxes-opened", _ =>
        {
            // The 13 pieces get counts from 1 to 7 by their ID: ID 3 gives 1 + 15 % 7 = 2. The
            // window is filled before it opens.
            GameUIMgr.curMgr!.goPopupEquipGet.Window.Show(Enumerable.Range(0, 13).Select(id => (DataMgr.GearOf(id)!, 1 + id * 5 % 7)));
            GameUIMgr.curMgr.OpenPopupEquipGet();
        }, seconds: 2.5f),
    ];

    /// <summary>
    /// The time in seconds is waited after the action; shots that need longer than 0.4 pass their
    /// own.
    /// </summary>
    static Shot Open(string name, Action<StorageMgr> open, float seconds = 0.4f) => ScreenShots.Shot("storage/" + name, before: 0.1f, _ =>
    {
        // Must precede OpenStorage, which fills the lists from this data.
        GiveGoods();
        StorageMgr.curMgr!.OpenStorage();
        open(StorageMgr.curMgr);
    }, after: seconds);

    /// <summary>Gives the player gear of all kinds, a piece in each slot of each hero, boxes, tickets and souls.</summary>
    public static void GiveGoods()
    {
        // The product is taken before the remainder: index 3 gives 60 + 21 % 5 = 61, so one is
        // spare.
        foreach (var (i, gear) in DataMgr.gearDataList.Index())
            (gear.IHave, gear.EquipCount) = (60 + i * 7 % 5, 60); // 60 are worn, and up to four are spare
        foreach (var (i, character) in DataMgr.charDataList.Index())
        {
            // The souls tab lists only characters with a level and souls above 0, so the level is
            // raised to at least 1.
            character.Level = Math.Max(1, character.Level);
            character.CurStar = Math.Max(character.BaseStar, character.CurStar);
            // Spreads the counts over 0 to 199: index 6 gets 222 % 200 = 22. Index 0 gets none and
            // so is absent from the souls tab.
            character.SoulCount = i * 37 % 200;
            // Grades run from 0 to 5 and shift by one per slot, so neighbouring slots differ.
            for (var slot = 0; slot < Global.GEAR_COUNT; slot++)
                character.arEquipLevel[slot] = StorageMgr.GearID(grade: (i + slot) % 6, role: character.PType, slot); // has IDs, in spite of its name
        }
        DataMgr.equipData.Boxes = [3, 0, 2, 0, 12, 0, 0, 1, 0];
        DataMgr.playData.NSummons = 4;
        DataMgr.playData.SSummons = 11;
        DataMgr.playEvDgData = new() { MatCount = 260 };
    }
}
