using Engine;

namespace Game;

/// <summary>Tips, notices, events and mails, which change while the game runs.</summary>
public partial class DataMgr
{
    /// <summary>Tips in Japanese, for a server that sends none. The program's own server sends keys of texts, which are translated.</summary>
    static readonly string[] Tips =
    [
        "転生時、転生ポイントと装備強化ボックスを獲得することができます。",
        "クエストを通じて一定時間ごとにゴールドを獲得することができます。",
        "攻撃属性は2つの属性[物理/魔法]で区切られます。",
        "キャラクターの役割は、[タンカー/アタッカー/サポーター]の3種類です。",
        "キャラクター装備は、部位強化素材を使用して強化することができます。",
        "転生ポイントはキャラクターの強化と、キャラクターアビリティのレベルアップができます。",
        "キャラクター重複時、重複キャラクターのソウル（☆）を獲得できます。",
        "ソウルを使用して星上げを行うと、レアリティを上げることができます。",
        "ダンジョンをクリアするとレリックポイント、部位強化素材ボックスを獲得することができます。",
        "曜日別に入場可能なダンジョンが異なります。",
        "ダンジョンでは、キャラクターの基礎レベルが1に固定されます。",
        "レリックポイントを使用してレリックの購入、強化を行うことができます。",
        "赤いオーラは、物理攻撃を無効化します。",
        "青いオーラは、魔法攻撃を無効化します。",
    ];

    public static void LoadHelpText(string[]? strdatas) => helpTexts = strdatas is { Length: > 0 } ? strdatas : Tips;
    public static void LoadBanner(JsonBannerData[]? datas) => bannerDatas = datas ?? [];
    public static void LoadEventData(jEventData[]? datas) => eventDatas = datas ?? [];
    public static void LoadNoticeData(dNoticeData[]? datas) => noticeDatas = datas ?? [];
    public static void LoadGachaEventData(JsonGachaEventData[]? datas) => gachaEventList = datas ?? [];
    public static void LoadPayEventData(dPayEventData? data) => payEvent = data ?? new() { ID = -1 };

    /// <summary>Loads the player's state at the slot machine. Without a record a new day has begun: the free coins can be claimed again.</summary>
    public static void LoadDreamSlotData(sDreamSlotPlayData? data)
    {
        if (data != null)
            playDreamSlotData = data;
        else if (playDreamSlotData != null)
            playDreamSlotData.IsDailyCoin = 0;
    }

    // Results of the methods that reload a table while the game runs
    public const int Unchanged = -1;
    /// <summary>The table is the same, but the player has bought more or fewer of its products.</summary>
    public const int OtherPurchases = 0;
    /// <summary>The table was replaced by one with other rows.</summary>
    public const int OtherRows = 2;

    /// <summary>Replaces the notices if any was added or removed.</summary>
    public static int ReloadNoticeData(dNoticeData[]? datas) => ReplaceIfChanged(ref noticeDatas, datas, row => row.ID);

    /// <summary>Replaces the events if any was added or removed.</summary>
    public static int ReloadEventData(jEventData[]? datas) => ReplaceIfChanged(ref eventDatas, datas, row => row.ID);

    static int ReplaceIfChanged<T>(ref T[] table, T[]? rows, Func<T, int> id)
    {
        if (rows == null || HaveSameIds(table, id, rows, id))
            return Unchanged;
        table = rows;
        return OtherRows;
    }

    static bool HaveSameIds<TOld, TNew>(IEnumerable<TOld> old, Func<TOld, int> oldId, IEnumerable<TNew> renewed, Func<TNew, int> newId)
        => old.Select(oldId).ToHashSet().SetEquals(renewed.Select(newId));

    // Mail

    public static void LoadMailData(dMailData[]? rows)
    {
        mailDataList.Clear();
        mailDataList.AddRange(dMailData.ToSMailDatas(rows ?? []));
    }

    /// <summary>Creates random sample mails for a start without a server.</summary>
    public static void LoadRandMailData()
    {
        mailDataList.Clear();
        int[] kinds = [Global.TYPE_DIA, Global.TYPE_EBOX, Global.TYPE_NSUMMON, Global.TYPE_SSUMMON, Global.TYPE_CSUMMON, Global.TYPE_NONE];
        var count = GameRandom.Range(1, 15);
        for (var number = 0; number < count; number++)
        {
            var kind = kinds[GameRandom.Range(0, kinds.Length)];
            mailDataList.Add(new()
            {
                ID = number,
                Title = $"Test Mail {number}",
                ItemType1 = kind,
                SubType1 = kind switch
                {
                    Global.TYPE_CSUMMON => GameRandom.Range(1, 6), // the character's grade
                    Global.TYPE_EBOX => GameRandom.Range(0, Global.arStrEBoxImg.Length),
                    _ => 0,
                },
                ItemCount1 = kind switch
                {
                    Global.TYPE_EBOX => GameRandom.Range(5, 11),
                    Global.TYPE_DIA => GameRandom.Range(10, 101),
                    _ => 1,
                },
                MailAt = TimeUtils.DT_Now,
                MailExpired = TimeUtils.DT_Now.AddDays(1),
            });
        }
    }

    /// <summary>The amount of a mail's goods. For gold and rebirth points <paramref name="subtype"/> is the number of zeros after the count.</summary>
    public static BigInteger MailItemCount(int itemtype, int subtype, int itemcnt)
    {
        var hasZeros = (itemtype is Global.TYPE_GOLD or Global.TYPE_REIN) && subtype >= 1;
        return hasZeros ? BigInteger.WithZeros(itemcnt, subtype) : itemcnt;
    }
}
