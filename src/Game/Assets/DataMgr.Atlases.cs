using Engine;

namespace Game;

/// <summary>Atlases and pictures that are opened at their first use and stay open. They are null while they aren't downloaded.</summary>
public partial class DataMgr
{
    /// <param name="largestScale">See <see cref="Bundle.LargestScale"/>. Screens show icons and banners at their own size or smaller.</param>
    sealed class KeptBundle(string name, float largestScale = 1)
    {
        OpenBundle? open;

        public bool IsPreloading { get; private set; }

        /// <summary>The bundle, which is opened if necessary. Null if it has no file; an outdated one counts too.</summary>
        public OpenBundle? Open() => open ??= Downloads.Open(name, largestScale);

        public void Preload()
        {
            if (open != null || IsPreloading || !Downloads.IsPresent(name))
                return;
            var path = Downloads.PathOf(name)!;
            IsPreloading = true;
            Downloads.OpenInBackground(() => Bundle.Open(path, largestScale), found =>
            {
                IsPreloading = false;
                if (found == null)
                    Downloads.Discard(name);
                else if (open == null)
                    open = found;
                else
                    found.Dispose(); // opened in the meantime
            });
        }

        /// <summary>The bundle if it is open already; never opens it.</summary>
        public OpenBundle? Opened => open;

        /// <summary>An atlas of the bundle: the one with this name, or with the name of the bundle.</summary>
        public Atlas? Atlas(string? atlas = null) => Open()?.Atlas($"{atlas ?? name}_atlas");

        public void Close()
        {
            open?.Dispose();
            open = null;
        }
    }

    readonly KeptBundle
        charInfoIcon = new("charinfoicon"), charIcon = new("charicon"), charBookIcon = new("charbookicon"), charHexIcon = new("charhexicon"),
        enemyIcon = new("enemyicon"), bootyIcon = new("bootyicon"), gearIcon = new("gearicon"), shopIcon = new("shopicon"),
        questIcon = new("questicon"), dgIcon = new("dgicon"), skillIcon = new("skillicon"), oSkillIcon = new("oskillicon"),
        playerIcon = new("playericon"), worldmap = new("worldmap"), bannerImg = new("bannerimg"), bannerShop = new("bannershop"),
        shopImg = new("shopimg"), popupInfo = new("popupinfo"), spDungeonArt = new("spdungeon"), spawn = new("spawn/spawn"),
        charImg = new("charimg"), charIllust = new("charillust"), bgImg = new("bgimg");

    KeptBundle[] ScreenIcons => [charHexIcon, charIcon, skillIcon, playerIcon, enemyIcon, shopIcon, dgIcon, bannerImg, questIcon, charImg];

    /// <summary>
    /// PERF: reads the atlases that the game screen shows at once. Read one after the other while the screen is made, they would delay it by some
    /// tenths of a second.
    /// </summary>
    public void PreloadScreenIcons() => Preload(ScreenIcons);
    public bool AreScreenIconsPreloading => Array.Exists(ScreenIcons, static icons => icons.IsPreloading);

    /// <summary>Reads the atlases of storage, relics, book and map, which players open again and again.</summary>
    public void PreloadItemIcons() => Preload(gearIcon, bootyIcon, charBookIcon, worldmap);

    public void PreloadShopPictures() => Preload(shopIcon, shopImg, bannerShop);

    static void Preload(params ReadOnlySpan<KeptBundle> bundles)
    {
        foreach (var bundle in bundles)
            bundle.Preload();
    }

    public Atlas? GetAtlasCharInfoIcon() => charInfoIcon.Atlas();
    public Atlas? GetAtlasCharIcon() => charIcon.Atlas();
    public Atlas? GetAtlasCharBookIcon() => charBookIcon.Atlas();
    public Atlas? GetAtlasCharHexIcon() => charHexIcon.Atlas();
    public Atlas? GetAtlasEnemyIcon() => enemyIcon.Atlas();
    public Atlas? GetAtlasBootyIcon() => bootyIcon.Atlas();
    public Atlas? GetAtlasGearIcon() => gearIcon.Atlas();
    public Atlas? GetAtlasShopIcon() => shopIcon.Atlas();
    public Atlas? GetAtlasQuestIcon() => questIcon.Atlas();
    public Atlas? GetAtlasDgIcon() => dgIcon.Atlas();
    public Atlas? GetAtlasSkillIcon() => skillIcon.Atlas();
    public Atlas? GetAtlasOSkillIcon() => oSkillIcon.Atlas();
    public Atlas? GetAtlasPlayerIcon() => playerIcon.Atlas();
    public Atlas? GetAtlasWorldmapImg() => worldmap.Atlas("worldmap0");
    public Atlas? GetAtlasStoryIcon() => worldmap.Atlas("worldmap1"); // the bundle of the map also has the icons and pictures of the stories
    public Atlas? GetAtlasStoryImg() => worldmap.Atlas("worldmap2");
    public Atlas? GetAtlasBannerImg() => bannerImg.Atlas();
    public Atlas? GetAtlasBannerShop() => bannerShop.Atlas();
    public Atlas? GetAtlasShopImg() => shopImg.Atlas();
    public Atlas? GetAtlasPopupInfo() => popupInfo.Atlas();

    /// <summary>The large picture of a pack. Only packs 11 to 14 have one; any other index returns the small banners of all packs.</summary>
    public Atlas? GetAtlasBannerPack(int index = -1) => bannerShop.Atlas(index is >= 11 and <= 14 ? $"bannerpack{index}" : "bannerpack");

    /// <summary>The atlas that all special dungeons share (0), or that of the event with this number.</summary>
    public Atlas? GetAtlasSpDungeon(int ispnum) => spDungeonArt.Atlas(ispnum > 0 ? $"spdungeon{ispnum}" : null);

    /// <summary>The reward box.</summary>
    public Figure? GetSkDataPandora() => spDungeonArt.Open()?.Figure("pandora_SkeletonData");

    /// <summary>Closes the art of the special dungeons, which was downloaded anew.</summary>
    public void UnloadSpDungeonForce() => spDungeonArt.Close();

    public void PreloadCharImg() => charImg.Preload();

    // The atlases of these three bundles have no "_atlas" in their names, which KeptBundle.Atlas would add.
    public Image? GetCharImg(string strname) => charImg.Open()?.Atlas("charimg")?[strname];
    public Image? GetSmallIllust(string strname) => charIllust.Open()?.Atlas("charillust")?[strname];
    public Image? GetBgImg(string strname) => bgImg.Open()?.Atlas("bgimg")?[strname];

    /// <summary>The two gates through which the units of both sides enter a battle.</summary>
    public Figure? GetSkDataSpawnAnim() => spawn.Open()?.Figure("spawn_SkeletonData");
    public AnimatorState[]? GetControllerSpawnFriendly() => GetSkDataSpawnAnim() is { } gate ? UnitClips.Of(gate, "Friendly") : null;
    public AnimatorState[]? GetControllerSpawnEnemy() => GetSkDataSpawnAnim() is { } gate ? UnitClips.Of(gate, "Enemy") : null;

    readonly Dictionary<string, Image> eventPictures = [], gachaPictures = [];

    /// <summary>An event's picture in the current language, or else the one without words.</summary>
    /// <param name="brefresh">Reads the file again, since it was downloaded anew.</param>
    public Image? GetEventImgLocalize(string strfilename, bool brefresh) => Localized(eventPictures, Global.PATH_Events, strfilename, brefresh);

    /// <summary>A summon's picture in the current language, or else the one without words.</summary>
    public Image? GetGachaImgLocalize(string strfilename, bool brefresh) => Localized(gachaPictures, Global.PATH_Gachas, strfilename, brefresh);

    public void RemoveEventImgLocalize(string strfilename) => eventPictures.Remove(StringMgr.LocalizeImage(strfilename));

    static Image? Localized(Dictionary<string, Image> known, string path, string name, bool readsAgain)
    {
        if (name == "")
            return null;
        var key = StringMgr.LocalizeImage(name);
        if (!readsAgain && known.TryGetValue(key, out var found))
            return found;
        var image = Downloads.Picture(path, name);
        if (image == null)
            known.Remove(key);
        else
            known[key] = image;
        return image;
    }
}
