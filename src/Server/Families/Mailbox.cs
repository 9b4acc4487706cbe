using Game;
using static Server.Operation;

namespace Server;

static class Mailbox
{
    public static readonly Operation[] Operations =
    [
        Get(Global.URL_MailGetAll, request =>
        {
            request.Player.Mails = [.. request.Player.Mails.Where(mail => mail.MailExpired > request.Now)];
            return ShowMails(request.Player);
        }),
        Get(Global.URL_MailRecvAll, OpenAll),
        Post(Global.URL_MailRecv, Open),
        CharacterMail(Global.URL_MailRecvChar, copies: 1, ChooseCharacter, Global.TYPE_CSUMMON),
        CharacterMail(Global.URL_MailRecvCharSet, copies: 1, ChooseCharacter, Global.TYPE_CSUMMON_SET, Global.TYPE_CSUMMON_NEW),
        CharacterMail(Global.URL_MailRecvCharX4, copies: 4, ChooseCharacter, Global.TYPE_CSUMMON_X4),
        CharacterMail(Global.URL_MailRecvCharX4Set, copies: 4, ChooseCharacter, Global.TYPE_CSUMMON_SET_X4),
        CharacterMail(Global.URL_MailRecvGRSChar, copies: 1, DrawCharacter, Global.TYPE_GRADE_RANDOM_SUMMONS),
        CharacterMail(Global.URL_MailRecvCharRSet, copies: 1, DrawCharacter, Global.TYPE_RSUMMON_COLLABO_SET, Global.TYPE_RSUMMON_SET),
        RelicMail(Global.URL_MailRecvBooty, Global.TYPE_CBOOTY),
        RelicMail(Global.URL_MailRecvBootySet, Global.TYPE_CBOOTY_SET),
    ];

    static readonly TimeSpan Life = TimeSpan.FromDays(30);

    /// <summary>Kinds that "open all" opens.</summary>
    static readonly int[] KindsWithoutChoice =
    [
        Global.TYPE_GOLD, Global.TYPE_DIA, Global.TYPE_REIN, Global.TYPE_EBOX, Global.TYPE_ARTF, Global.TYPE_NSUMMON, Global.TYPE_SSUMMON,
        Global.TYPE_CHALLENGE_COIN, Global.TYPE_DREAM_COIN, Global.TYPE_PVP_JOIN, Global.TYPE_ARENA_COIN, Global.TYPE_PAYEVENT_ITEM,
    ];

    /// <summary>Kinds with a choice or a draw. Each has a path of its own.</summary>
    public static readonly int[] KindsWithChoice =
    [
        Global.TYPE_CSUMMON, Global.TYPE_CSUMMON_SET, Global.TYPE_GRADE_RANDOM_SUMMONS, Global.TYPE_CSUMMON_X4, Global.TYPE_CSUMMON_SET_X4,
        Global.TYPE_CBOOTY, Global.TYPE_CBOOTY_SET, Global.TYPE_RSUMMON_COLLABO_SET, Global.TYPE_RSUMMON_SET, Global.TYPE_CSUMMON_NEW,
    ];

    public static void Add(Player player, DateTime now, int type, int subType, long count, string title)
    {
        // ItemSrc1 is a text with two meanings: for a count that is too large for the 32 bits of ItemCount1 it is the count, and ItemCount1 is 0. Otherwise it
        // lists the IDs among which the player can choose.
        var isLarge = count > int.MaxValue;
        player.MailCount++;
        player.Mails =
        [
            .. player.Mails,
            new()
            {
                ID = player.MailCount,
                Title = title,
                ItemType1 = type,
                SubType1 = subType,
                ItemCount1 = isLarge ? 0 : (int)count,
                ItemSrc1 = isLarge ? $"{count}" : ChoicesText(type, subType),
                MailAt = now,
                MailExpired = now + Life,
            },
        ];
    }

    /// <summary>
    /// The IDs among which a mail lets the player choose. Its sub-type can name a single character or relic, as an offset plus its ID. Where only
    /// the grade counts, the game makes the list itself.
    /// </summary>
    static string ChoicesText(int type, int subType)
    {
        switch (type)
        {
            case Global.TYPE_CSUMMON_SET or Global.TYPE_CSUMMON_NEW or Global.TYPE_CSUMMON_SET_X4 or Global.TYPE_RSUMMON_SET or Global.TYPE_RSUMMON_COLLABO_SET:
                var singleCharacter = subType - Global.SUBTYPE_SUMMON_ID;
                var best = MasterData.Tables.charDatas!.Where(row => row.BaseStar == BestGrade).Select(row => row.ID);
                return MasterData.Characters.ContainsKey(singleCharacter) ? $"{singleCharacter}" : string.Join(',', best);
            case Global.TYPE_CBOOTY_SET:
                var singleRelic = subType - Global.SUBTYPE_CBOOTY;
                var all = MasterData.Tables.bootyDatas!.Select(row => row.ID);
                return MasterData.Relics.ContainsKey(singleRelic) ? $"{singleRelic}" : string.Join(',', all);
            default:
                return "";
        }
    }

    const int BestGrade = 5;

    /// <summary>Returns the mails for the game's list, and notes the last of them as seen.</summary>
    public static JsonMailData ShowMails(Player player)
    {
        dMailData[] shown = [.. player.Mails.Take(MailMgr.I_MAX_MAIL)];
        player.LastMailShown = shown.LastOrDefault()?.ID ?? 0;
        // The game takes an empty list for an error.
        return new() { items = shown is [] ? [new() { ID = -1 }] : shown };
    }

    static dMailData Find(RequestContext request, int id, params int[] kinds)
    {
        Require(id > 0 && id <= request.Player.MailCount, Unknown);
        var mail = Array.Find(request.Player.Mails, mail => mail.ID == id);
        Require(mail != null, StateDiffers); // opened before, or expired
        Require(mail.MailExpired > request.Now, Unknown);
        Require(kinds is [] || kinds.Contains(mail.ItemType1), InvalidRequest);
        return mail;
    }

    static void Remove(Player player, dMailData mail) => player.Mails = [.. player.Mails.Where(other => other != mail)];

    /// <summary>Opens mails. Gold and rebirth points are left to the game, which counts them itself.</summary>
    static void Take(RequestContext request, params dMailData[] mails)
    {
        foreach (var mail in mails.Where(mail => !IsForGame(mail)))
        {
            var count = HasCountAsText(mail) ? long.Parse(mail.ItemSrc1) : mail.ItemCount1;
            request.Give(mail.ItemType1, mail.SubType1, count, mail.Title);
        }
        foreach (var kind in mails.Where(IsForGame).GroupBy(mail => mail.ItemType1))
        {
            var total = kind.Aggregate((BigInteger)0, (sum, mail) => sum + AmountOf(mail));
            request.Player.LetGameAdd(new() { ItemType = kind.Key, Count = $"{total}" });
        }
        var taken = mails.ToHashSet();
        request.Player.Mails = [.. request.Player.Mails.Where(mail => !taken.Contains(mail))];

        static bool IsForGame(dMailData mail) => mail.ItemType1 is Global.TYPE_GOLD or Global.TYPE_REIN;
    }

    /// <summary>Whether the mail's text holds its count (see <see cref="Add"/>).</summary>
    static bool HasCountAsText(dMailData mail) => mail.ItemCount1 == 0;

    /// <summary>
    /// The amount of gold or rebirth points. The sub-type is the number of zeros to add to the count, but a count that is sent as text has them already.
    /// </summary>
    static BigInteger AmountOf(dMailData mail)
        => HasCountAsText(mail) ? new(mail.ItemSrc1) : DataMgr.MailItemCount(mail.ItemType1, mail.SubType1, mail.ItemCount1);

    static JsonMailGoodsData GoodsReply(RequestContext request) => new()
    {
        ownGoods = request.Player.OwnGoods,
        mailDatas = ShowMails(request.Player),
        recvGoods = request.Received,
        goods = request.Player.Goods(),
        equipData = request.Player.CompleteEquipData(),
    };

    static object Open(RequestContext request, int id)
    {
        var mail = Find(request, id);
        Require(!KindsWithChoice.Contains(mail.ItemType1), InvalidRequest);
        Take(request, mail);
        return GoodsReply(request);
    }

    /// <summary>Opens the mails that the game has shown and that need no choice. Newer ones stay, so that the player sees them first.</summary>
    static object OpenAll(RequestContext request)
    {
        var mails = request.Player.Mails.Where(mail => mail.ID <= request.Player.LastMailShown && KindsWithoutChoice.Contains(mail.ItemType1)).ToArray();
        Require(mails is not [], StateDiffers);
        Take(request, mails);
        return GoodsReply(request);
    }

    /// <summary>Returns the ID of the character that a mail gives.</summary>
    /// <param name="wantedId">The character that the player has chosen, if the mail lets him choose.</param>
    delegate int CharacterChoice(RequestContext request, dMailData mail, int wantedId);

    /// <summary>The operation that opens mails of these kinds, each of which gives copies of a character.</summary>
    static Operation CharacterMail(string path, int copies, CharacterChoice choose, params int[] kinds) => Post(path, (request, id, wantedId) =>
    {
        var mail = Find(request, id, kinds);
        var characterId = choose(request, mail, wantedId);
        var character = Array.Find(request.Player.Characters, row => row.ID == characterId) ?? throw new RefusedException(Unknown);
        var isNew = character.AddCopies(copies);
        if (mail.ItemCount1 > 1)
            mail.ItemCount1--; // the rest stays for further choices
        else
            Remove(request.Player, mail);
        return new JsonCharMailGoodsData
        {
            charData = character,
            isNewChar = isNew,
            mailDatas = ShowMails(request.Player),
            recvGoods = request.Received,
            goods = request.Player.Goods(),
        };
    });

    static int ChooseCharacter(RequestContext request, dMailData mail, int id)
    {
        Require(ChoicesOf(request, mail).Contains(id), Unknown);
        return id;
    }

    static int DrawCharacter(RequestContext request, dMailData mail, int _)
    {
        var choices = ChoicesOf(request, mail);
        Require(choices is not [], Unknown);
        return request.Random.Draw(choices);
    }

    static int[] ChoicesOf(RequestContext request, dMailData mail)
    {
        if (mail.ItemSrc1 != "")
            return [.. mail.ItemSrc1.Split(',').Select(int.Parse)];
        // A draw holds its grades as flags.
        if (mail.ItemType1 == Global.TYPE_GRADE_RANDOM_SUMMONS)
            return Released(Global.LimitGetType.CHAR_GRADE_RANDOM_SUMMONS, grade => (mail.SubType1 & (1 << (grade - 1))) != 0);
        return Released(Global.LimitGetType.CHAR_C_SUMMONS, grade => grade == mail.SubType1);

        int[] Released(int way, Predicate<int> hasGrade)
            => [.. Roster.Released(request.Now, way).Where(row => hasGrade(row.BaseStar)).Select(row => row.ID)];
    }

    static Operation RelicMail(string path, int kind) => Post(path, (request, id, wantedId) =>
    {
        var mail = Find(request, id, kind);
        var relic = MasterData.Relics.GetOrRefuse(wantedId);
        var offersWholeGrade = mail.ItemSrc1 == "";
        var isOffered = offersWholeGrade ? relic.BaseStar == mail.SubType1 : mail.ItemSrc1.Split(',').Contains($"{relic.ID}");
        Require(isOffered, Unknown);
        Remove(request.Player, mail); // the tables give relics only one by one, so nothing is left in it
        // If the relic can't be added, its price is given instead. The reply then names no relic, so that the game shows these goods.
        var isKept = Relics.Add(request.Player, relic);
        if (!isKept)
            request.Give(Global.TYPE_ARTF, subType: 0, Relics.PriceOf(relic), mail.Title);
        return new JsonBootyMailGoodsData
        {
            bootyData = new(isKept ? relic.ID : -1),
            mailDatas = ShowMails(request.Player),
            recvGoods = request.Received,
            goods = request.Player.Goods(),
        };
    });
}
