using Engine;

namespace Game;

/// <summary>The window of the storage: gear on three pages, the operator's skills beside them, goods, and souls.</summary>
public sealed class StorageWindow : Window
{
    const float PageLeft = 112;

    const float GearPageTop = 168;

    static readonly string[] TabKeys = ["all_gearhaveline", "all_gearequipline", "all_cmpsallline", "all_playerskill"];
    static readonly (string Icon, string Key)[] SideKeys = [("gear_tanker_weapon4", "char_equip"), ("img_gearbox_all", "all_item"), ("icon_so4", "goods_soul")];

    readonly Tab[] tabs;
    readonly SideTab[] sides;
    readonly Node tabRow;

    readonly Node[] sidePages;

    readonly Node[] gearPages;

    readonly Button takeOff;

    public StorageWindow(StorageActions actions)
    {
        (Width, Height) = (688, 1200);
        Key = "all_storage2";
        OnClose = actions.Close;
        tabs = [.. TabKeys.Select((key, tab) => new Tab { Width = 134, Height = 62, Key = key, OnClick = () => actions.ChooseTab(tab) })];
        sides = [.. SideKeys.Select((side, tab) => new SideTab(side.Icon, side.Key) { Left = 9, Top = GearPageTop + tab * 122, OnClick = () => actions.ChooseSide(tab) })];
        Forge = new(actions.ChooseGrade, actions.ForgeAll, actions.Help);
        Worn.Bottom = 98;
        takeOff = new() { Bottom = 0, Width = 380, Height = 84, Hue = Hue.Slate, Key = "all_unequipall2", OnClick = actions.TakeAllOff };
        gearPages = [Owned, new Node { Fill = 0, Children = [Worn, takeOff] }, Forge, Skills];
        sidePages = [Group(GearPageTop, gearPages), Group(Head + 4, Goods), Group(Head + 4, Souls)];
        Children = [tabRow = new Row { Left = PageLeft, Top = 94, Gap = 8, Children = tabs }, .. sides, .. sidePages];
        Side = GearTab = -1; // none, until the storage opens
    }

    /// <summary>The spare gear. It has a column for each grade (0 to COMPOSE_STAR), so that a kind that the player has in all grades fills a line.</summary>
    public GearGrid Owned { get; } = new(columns: Global.COMPOSE_STAR + 1);

    public GearGrid Worn { get; } = new();
    public ForgePage Forge { get; }
    public GoodsPage Goods { get; } = new();
    public SoulsPage Souls { get; } = new();

    public Node Skills { get; } = new() { Fill = 0 };

    public bool CanTakeOff { set => takeOff.IsEnabled = value; }

    /// <summary>Shows a tab on the side: gear, goods or souls; none for any other number.</summary>
    public int Side
    {
        set
        {
            Choose(sides, sidePages, value);
            tabRow.Active = value == StorageMgr.Gear;
        }
    }

    public int GearTab { set => Choose(tabs, gearPages, value); }

    static void Choose(Tab[] tabs, Node[] pages, int chosen)
    {
        for (var i = 0; i < tabs.Length; i++)
        {
            tabs[i].IsChosen = i == chosen;
            pages[i].Active = i == chosen;
        }
    }

    static Node Group(float top, params Node[] children)
        => new() { Left = PageLeft, Right = 14, Top = top, Bottom = 16, Children = children };

    sealed class SideTab : Tab
    {
        public SideTab(string icon, string key)
        {
            (Width, Height) = (97, 112);
            Key = key;
            var atlas = icon.StartsWith("gear") ? DataMgr.Instance.GetAtlasGearIcon() : null;
            Add(new Sprite { Top = 14, Width = 54, Height = 54, Atlas = atlas, Picture = icon });
        }

        protected override void Arrange()
        {
            (Caption.Width, Caption.Height) = (Width - 2, 42);
            Caption.Lines = 2;
            Put(Caption, x: 0, y: 23 - Height / 2); // y counts upwards from the middle
        }
    }
}

/// <param name="ChooseGrade">Gets the grade to forge, from 1.</param>
public sealed record StorageActions(Action Close, Action<int> ChooseSide, Action<int> ChooseTab, Action<int> ChooseGrade, Action ForgeAll, Action TakeAllOff, Action Help);
