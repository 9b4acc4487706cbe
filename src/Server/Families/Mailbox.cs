using Game;
using static Server.Operation;

namespace Server;

/// <summary>Mails, and how each kind is opened.</summary>
static class Mailbox
{
    public static readonly Operation[] Operations =
    [
        Get(Global.URL_MailGetAll, visit =>
        {
            visit.Player.Mails = [.. visit.Player.Mails.Where(mail => mail.MailExpired > visit.Now)];
            return Shown(visit.Player);
        }),
        Get(Global.URL_MailRecvAll, OpenAll),
        Post(Global.URL_MailRecv, Open),
        Character(Global.URL_MailRecvChar, 1, Chosen, Global.TYPE_CSUMMON),
        Character(Global.URL_MailRecvCharSet, 1, Chosen, Global.TYPE_CSUMMON_SET, Global.TYPE_CSUMMON_NEW),
        Character(Global.URL_MailRecvCharX4, 4, Chosen, Global.TYPE_CSUMMON_X4),
        Character(Global.URL_MailRecvCharX4Set, 4, Chosen, Global.TYPE_CSUMMON_SET_X4),
        Character(Global.URL_MailRecvGRSChar, 1, Drawn, Global.TYPE_GRADE_RANDOM_SUMMONS),
        Character(Global.URL_MailRecvCharRSet, 1, Drawn, Global.TYPE_RSUMMON_COLLABO_SET, Global.TYPE_RSUMMON_SET),
        Relic(Global.URL_MailRecvBooty, Global.TYPE_CBOOTY),
        Relic(Global.URL_MailRecvBootySet, Global.TYPE_CBOOTY_SET),
    ];

    static readonly TimeSpan Life = TimeSpan.FromDays(30);

    /// <summary>Kinds that "open all" opens.</summary>
    static readonly int[] Plain =
    [
        Global.TYPE_GOLD, Global.TYPE_DIA, Global.TYPE_REIN, Global.TYPE_EBOX, Global.TYPE_ARTF, Global.TYPE_NSUMMON, Global.TYPE_SSUMMON,
        Global.TYPE_CHALLENGE_COIN, Global.TYPE_DREAM_COIN, Global.TYPE_PVP_JOIN, Global.TYPE_ARENA_COIN, Global.TYPE_PAYEVENT_ITEM,
    ];

    /// <summary>Kinds with a choice or a draw. Each has a path of its own.</summary>
    public static readonly int[] Special =
    [
        Global.TYPE_CSUMMON, Global.TYPE_CSUMMON_SET, Global.TYPE_GRADE_RANDOM_SUMMONS, Global.TYPE_CSUMMON_X4, Global.TYPE_CSUMMON_SET_X4,
        Global.TYPE_CBOOTY, Global.TYPE_CBOOTY_SET, Global.TYPE_RSUMMON_COLLABO_SET, Global.TYPE_RSUMMON_SET, Global.TYPE_CSUMMON_NEW,
    ];

    public static void Add(Player player, DateTime now, int type, int subType, long count, string title)
    {
        // The count in a mail has 32 bits. A larger one is sent as text.
        var isLarge = count > int.MaxValue;
        player.Mails =
        [
            .. player.Mails,
            new()
            {
                ID = ++player.MailCount,
                Title = title,
                ItemType1 = type,
                SubType1 = subType,
                ItemCount1 = isLarge ? 0 : (int)count,
                ItemSrc1 = isLarge ? $"{count}" : ChoicesOf(type, subType),
                MailAt = now,
                MailExpired = now + Life,
            },
        ];
    }

    /// <summary>The IDs among which a mail lets the player choose. Where only the grade counts, the game makes the list itself.</summary>
    static string ChoicesOf(int type, int subType) => type switch
    {
        Global.TYPE_CSUMMON_SET or Global.TYPE_CSUMMON_NEW or Global.TYPE_CSUMMON_SET_X4 or Global.TYPE_RSUMMON_SET or Global.TYPE_RSUMMON_COLLABO_SET
            => Master.Characters.ContainsKey(subType - Global.SUBTYPE_SUMMON_ID)
                ? $"{subType - Global.SUBTYPE_SUMMON_ID}"
                : string.Join(',', Master.Tables.charDatas!.Where(row => row.BaseStar == BestGrade).Select(row => row.ID)),
        Global.TYPE_CBOOTY_SET => Master.Relics.ContainsKey(subType - Global.SUBTYPE_CBOOTY)
            ? $"{subType - Global.SUBTYPE_CBOOTY}"
            : string.Join(',', Master.Tables.bootyDatas!.Select(row => row.ID)),
        _ => "",
    };

    const int BestGrade = 5;

    public static JsonMailData Shown(Player player)
    {
        dMailData[] shown = [.. player.Mails.Take(MailMgr.I_MAX_MAIL)];
        player.LastMailShown = shown.LastOrDefault()?.ID ?? 0;
        // The game takes an empty list for an error.
        return new() { items = shown is [] ? [new() { ID = -1 }] : shown };
    }

    static dMailData Find(Visit visit, int id, params int[] kinds)
    {
        Need(id > 0 && id <= visit.Player.MailCount, Unknown);
        var mail = Array.Find(visit.Player.Mails, mail => mail.ID == id);
        Need(mail != null, Differs);
        Need(mail.MailExpired > visit.Now, Unknown);
        Need(kinds is [] || kinds.Contains(mail.ItemType1), Senseless);
        return mail;
    }

    static void Remove(Player player, dMailData mail) => player.Mails = [.. player.Mails.Where(other => other != mail)];

    /// <summary>Opens mails. Gold and rebirth points are left to the game, which counts them itself.</summary>
    static void Take(Visit visit, params dMailData[] mails)
    {
        foreach (var mail in mails.Where(mail => mail.ItemType1 is not (Global.TYPE_GOLD or Global.TYPE_REIN)))
            visit.Give(mail.ItemType1, mail.SubType1, mail.ItemCount1 == 0 ? long.Parse(mail.ItemSrc1) : mail.ItemCount1, mail.Title);
        foreach (var kind in mails.Where(mail => mail.ItemType1 is Global.TYPE_GOLD or Global.TYPE_REIN).GroupBy(mail => mail.ItemType1))
            visit.Player.LeaveToGame(new() { ItemType = kind.Key, Count = $"{kind.Aggregate((BigInteger)0, (sum, mail) => sum + AmountOf(mail))}" });
        var taken = mails.ToHashSet();
        visit.Player.Mails = [.. visit.Player.Mails.Where(mail => !taken.Contains(mail))];
    }

    static BigInteger AmountOf(dMailData mail)
        => mail.ItemCount1 == 0 ? new(mail.ItemSrc1) : DataMgr.MailItemCount(mail.ItemType1, mail.SubType1, mail.ItemCount1);

    static JsonMailGoodsData After(Visit visit) => new()
    {
        ownGoods = visit.Player.OwnGoods,
        mailDatas = Shown(visit.Player),
        recvGoods = visit.Received,
        goods = visit.Player.Goods(),
        equipData = visit.Player.EquipData(),
    };

    static object Open(Visit visit, int id)
    {
        var mail = Find(visit, id);
        Need(!Special.Contains(mail.ItemType1), Senseless);
        Take(visit, mail);
        return After(visit);
    }

    /// <summary>Opens only mails that the game knows, because it adds the gold of every mail in its list.</summary>
    static object OpenAll(Visit visit)
    {
        var mails = visit.Player.Mails.Where(mail => mail.ID <= visit.Player.LastMailShown && Plain.Contains(mail.ItemType1)).ToArray();
        Need(mails is not [], Differs);
        Take(visit, mails);
        return After(visit);
    }

    static Operation Character(string path, int copies, Func<Visit, dMailData, int, int> choose, params int[] kinds) => Post(path, (visit, id, wish) =>
    {
        var mail = Find(visit, id, kinds);
        var chosen = choose(visit, mail, wish);
        var character = Array.Find(visit.Player.Characters, row => row.ID == chosen) ?? throw new Refusal(Unknown);
        var isNew = character.AddCopies(copies);
        if (mail.ItemCount1 > 1)
            mail.ItemCount1--; // the rest stays for further choices
        else
            Remove(visit.Player, mail);
        return new JsonCharMailGoodsData
        {
            charData = character,
            isNewChar = isNew,
            mailDatas = Shown(visit.Player),
            recvGoods = visit.Received,
            goods = visit.Player.Goods(),
        };
    });

    static int Chosen(Visit visit, dMailData mail, int id)
    {
        Need(ChoicesOf(visit, mail).Contains(id), Unknown);
        return id;
    }

    static int Drawn(Visit visit, dMailData mail, int id)
    {
        var choices = ChoicesOf(visit, mail);
        Need(choices is not [], Unknown);
        return visit.Lot.Draw(choices);
    }

    static int[] ChoicesOf(Visit visit, dMailData mail)
    {
        if (mail.ItemSrc1 != "")
            return [.. mail.ItemSrc1.Split(',').Select(int.Parse)];
        // A draw holds its grades as flags.
        var isDraw = mail.ItemType1 == Global.TYPE_GRADE_RANDOM_SUMMONS;
        return
        [
            .. Roster.Released(visit.Now, isDraw ? Global.LimitGetType.CHAR_GRADE_RANDOM_SUMMONS : Global.LimitGetType.CHAR_C_SUMMONS)
                .Where(row => isDraw ? (mail.SubType1 & 1 << row.BaseStar - 1) != 0 : row.BaseStar == mail.SubType1)
                .Select(row => row.ID),
        ];
    }

    static Operation Relic(string path, int kind) => Post(path, (visit, id, wish) =>
    {
        var mail = Find(visit, id, kind);
        var relic = Master.Relics.Named(wish);
        Need(mail.ItemSrc1 == "" ? relic.BaseStar == mail.SubType1 : mail.ItemSrc1.Split(',').Contains($"{relic.ID}"), Unknown);
        Remove(visit.Player, mail);
        // If the relic can't be added, its price is given instead. The game would start a relic that the player has already from level 1.
        var isKept = Relics.Add(visit.Player, relic);
        if (!isKept)
            visit.Give(Global.TYPE_ARTF, 0, Relics.PriceOf(relic), mail.Title);
        return new JsonBootyMailGoodsData
        {
            bootyData = new(isKept ? relic.ID : -1),
            mailDatas = Shown(visit.Player),
            recvGoods = visit.Received,
            goods = visit.Player.Goods(),
        };
    });
}
