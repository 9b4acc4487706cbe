using Engine;

namespace Game;

/// <summary>What lies over the picture at home: who plays, gold and diamonds, and every place to go.</summary>
public sealed class HomeMenu : Node
{
    readonly Dictionary<int, CombButton> menus = [];
    readonly PlayerMark player;

    public HomeMenu(GameUIMgr screen)
    {
        (Name, Left, Right, Top, Bottom) = (nameof(HomeMenu), 0, 0, 0, 0);
        Chip gold = new("icon_gold", 176) { Left = 254, Top = 30 }, dia = new("icon_dia", 180) { Left = 446, Top = 30, OnMore = screen.GoToShopDia };
        (lblGold, lblDiaIndex) = (gold.Amount, dia.Amount);
        player = new() { Left = 14, Top = 12, OnClick = screen.GoToProfile };
        goBtnDownload = Place("menu_download", "down_resources", screen.OpenPopupDataDown);
        Children =
        [
            player, gold, dia,
            new HexButton { Right = 13, Top = 21, Width = 62, Height = 62, Hue = Hue.Night, Icon = { Picture = "menu_settings" }, OnClick = screen.GoToSetting },
            new Column
            {
                Left = 17, Top = 117, Gap = 32,
                Children =
                [
                    Place("menu_mission", "all_numission2", screen.GoToFirstSteps), Place("menu_slot", "all_dreambubble", screen.GoToDreamSlot),
                    Place("menu_community", "setting_community", screen.GoToForum), goBtnDownload,
                ],
            },
            new Column
            {
                Right = 17, Top = 117, Gap = 32,
                Children =
                [
                    Place("menu_mail", "all_mailbox2", screen.GoToMail), Place("menu_pack", "sppack_name", screen.GoToSpShopDay),
                    Place("menu_event", "all_event", screen.GoToEvents), Place("menu_map", "all_episode", screen.GoToWorldMap),
                ],
            },
        ];
        AddComb(1024,
        [
            new("menu_book", "all_book", false) { OnClick = screen.GoToBook }, new("menu_achieve", "all_achieve", false) { OnClick = screen.GoToAchieve },
            new("menu_storage", "all_storage2", false) { OnClick = screen.GoToStorageGear }, new("menu_ranking", "all_ranking", false) { OnClick = screen.GoToRanking },
            new("menu_summon", "char_summon", false) { OnClick = screen.OpenSummonsFromHome },
        ]);
        CombButton arena = new("menu_pvp", "all_pvp", true) { OnClick = screen.GoToArena };
        foreach (var place in MenuPlace.Menus)
            menus[place.Menu] = new(place.Picture, place.Key, true) { OnClick = () => screen.BtnBotMenuPressed(place.Menu), OnLocked = screen.TellDungeonLocked };
        AddComb(1121, [.. menus.Values.Take(4), arena, .. menus.Values.Skip(4)]);
    }

    public Label lblGold { get; }
    public Label lblDiaIndex { get; }

    /// <summary>Only while a pack is missing.</summary>
    public Node goBtnDownload { get; }

    public void SetLocked(int menu, bool locked) => menus[menu].IsLocked = locked;

    public void RenewPlayer() => player.Renew();

    static HexButton Place(string picture, string key, Action open) => new()
    {
        Name = picture,
        Width = 78,
        Height = 78,
        Hue = Hue.Night,
        Icon = { Picture = picture },
        Key = key,
        OnClick = open,
    };

    /// <summary>A row of cells round the middle; the next one stands half a cell aside.</summary>
    void AddComb(float y, CombButton[] cells)
    {
        for (var i = 0; i < cells.Length; i++)
            Add(cells[i]).Position = new((i - (cells.Length - 1) / 2f) * CombButton.Step, World.Height / 2 - y, 0);
    }
}
