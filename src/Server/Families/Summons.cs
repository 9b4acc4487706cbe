using Game;
using static Server.Operation;

namespace Server;

/// <summary>Summons for diamonds and tickets. The table of chances that players read is computed from the numbers of the draw itself.</summary>
static class Summons
{
    /// <summary>A way to summon: which characters can come, at what chances, and which of them come more often.</summary>
    /// <param name="Way">The flag that excludes a character from this way.</param>
    /// <param name="Counter">Index of the counter towards the next present in <see cref="Player.Summoned"/>; -1 for tickets, which have none.</param>
    /// <param name="Rates">For each grade, the sum of its chance and those of lower grades, in thousandths.</param>
    sealed record Banner(int Way, int Counter, int[] Rates, Action<Player, int> Pay)
    {
        public bool IsForTickets => Counter < 0;

        /// <summary>Characters that come more often: those of the day for general summons, those of the event for its summons, none for tickets.</summary>
        public IEnumerable<int> Featured(DateTime now) => Counter switch
        {
            < 0 => [],
            0 => Pickup(now).Select(row => row.CharIndex),
            // Events are numbered from 0, their counters from 1.
            _ => MasterData.Tables.gachaEventDatas!.Where(row => row.EventType == Counter - 1).Select(row => row.CharID),
        };
    }

    static readonly JsonConstData Constants = MasterData.Constants;

    static readonly Banner
        General = new(Global.LimitGetType.CHAR_DIA, Counter: 0, Constants.ar_GachaRateDia, (player, times) => PayDiamonds(player, times, isEvent: false)),
        Normal = new(Global.LimitGetType.CHAR_N_SUMMONS, Counter: -1, Constants.ar_GachaRateN, (player, times) =>
        {
            Require(player.Play.NSummons >= times, NotEnough);
            player.Play.NSummons -= times;
            player.Play.UseNSummons += times;
        }),
        Super = new(Global.LimitGetType.CHAR_S_SUMMONS, Counter: -1, Constants.ar_GachaRateS, (player, times) =>
        {
            Require(player.Play.SSummons >= times, NotEnough);
            player.Play.SSummons -= times;
            player.Play.UseSSummons += times;
        }),
        EventA = Event(counter: 1, Constants.ar_GachaRateEventA),
        EventB = Event(counter: 2, Constants.ar_GachaRateEventB),
        EventC = Event(counter: 3, Constants.ar_GachaRateEventC);

    public static readonly Operation[] Operations =
    [
        .. OperationsOf(General, Global.URL_CharGachaDia1, Global.URL_CharGachaDia11, Global.URL_CharGachaDiaRate),
        .. OperationsOf(Normal, Global.URL_CharGachaN, Global.URL_CharGachaN11, Global.URL_CharGachaNRate),
        .. OperationsOf(Super, Global.URL_CharGachaS, Global.URL_CharGachaS11, Global.URL_CharGachaSRate),
        .. OperationsOf(EventA, Global.URL_CharGachaEventA1, Global.URL_CharGachaEventA11, Global.URL_CharGachaEventARate),
        .. OperationsOf(EventB, Global.URL_CharGachaEventB1, Global.URL_CharGachaEventB11, Global.URL_CharGachaEventBRate),
        .. OperationsOf(EventC, Global.URL_CharGachaEventC1, Global.URL_CharGachaEventC11, Global.URL_CharGachaEventCRate),
        Get(Global.URL_CharPickupRefresh, request => new JsonCharRefreshData
        {
            generalPickupDatas = new() { items = Pickup(request.Now) },
            dailyData = request.Player.Day,
            CharPickupRefreshTime = WireText.FormatDate(Calendar.NextDay(request.Now)),
            ServerDateTime = request.Now,
            RenewDateTime = Calendar.NextDay(request.Now),
        }),
    ];

    static Banner Event(int counter, int[] rates)
        => new(Global.LimitGetType.CHAR_DIA, counter, rates, (player, times) => PayDiamonds(player, times, isEvent: true));

    static void PayDiamonds(Player player, int times, bool isEvent)
    {
        player.PayDiamonds(Constants.SummonPrice(isEvent, isEleven: times > 1));
        player.Counts[Global.COND_CharGachaDia] += times;
    }

    static Operation[] OperationsOf(Banner banner, string pathOfOne, string pathOfEleven, string pathOfRates) =>
    [
        Get(pathOfOne, request =>
        {
            var (character, isNew) = Summon(request, banner, times: 1)[0];
            var reply = Characters.Reply(request, character, isNew);
            var counters = CountersOf(request, banner);
            reply.iContCount50 = counters.General;
            reply.iContEventACount50 = counters.EventA;
            reply.iContEventBCount50 = counters.EventB;
            reply.iContEventCCount50 = counters.EventC;
            return reply;
        }),
        Get(pathOfEleven, request =>
        {
            var summoned = Summon(request, banner, times: 11);
            var counters = CountersOf(request, banner);
            return new JsonCharsGoodsData
            {
                charDatas = [.. summoned.Select(draw => new jCharsData { charData = draw.Character, isNewChar = draw.IsNew })],
                iContCount50 = counters.General,
                iContEventACount50 = counters.EventA,
                iContEventBCount50 = counters.EventB,
                iContEventCCount50 = counters.EventC,
                goods = request.Player.Goods(),
                serverTime = WireText.FormatDate(request.Now),
            };
        }),
        Get(pathOfRates, request => RatesOf(request, banner)),
    ];

    /// <summary>Four featured characters of the day, the same for everybody.</summary>
    public static jCharPickData[] Pickup(DateTime now)
    {
        const int places = 4, lowestGrade = 4;
        Random random = new(Calendar.DayOf(now));
        var candidates = Roster.Released(now, Global.LimitGetType.CHAR_DIA).Where(row => row.BaseStar >= lowestGrade).Select(row => row.ID).ToArray();
        random.Shuffle(candidates);
        return [.. candidates.Take(places).Select((id, place) => new jCharPickData { ID = place, CharIndex = id })];
    }

    /// <summary>The counters for the reply. -1 leaves the game's own value as it is.</summary>
    static (int General, int EventA, int EventB, int EventC) CountersOf(RequestContext request, Banner banner)
    {
        return (ValueOf(0), ValueOf(1), ValueOf(2), ValueOf(3));

        int ValueOf(int counter) => counter == banner.Counter ? request.Player.Summoned[counter] : -1;
    }

    static List<(jCharData Character, bool IsNew)> Summon(RequestContext request, Banner banner, int times)
    {
        var player = request.Player;
        banner.Pay(player, times);
        var chances = ChancesOf(request.Now, banner, times);
        List<(jCharData, bool)> summoned = [];
        for (var i = 0; i < times; i++)
        {
            var id = request.Random.Draw(chances, chance => chance.Weight).Character.ID;
            var character = player.Characters.First(row => row.ID == id);
            var isNew = character.AddCopies();
            // Copied, because further copies of the same character change it, and the game shows each as it was.
            summoned.Add((RecordMapper.To<jCharData>(character), isNew));
        }
        player.Counts[Global.COND_CharGacha] += times;
        if (!banner.IsForTickets)
            CountTowardsPresent(request, ref player.Summoned[banner.Counter], times);
        return summoned;
    }

    static void CountTowardsPresent(RequestContext request, ref int counter, int times)
    {
        var presents = MasterData.Tables.gachaFiftyDatas!;
        for (var i = 0; i < times; i++) // eleven summons may complete one round of presents and reach the first present of the next
        {
            counter++;
            foreach (var present in presents)
                if (present.ID == counter) // its ID is the number of summons that it takes
                    Mailbox.Add(request.Player, request.Now, present.ItemType, present.SubType, present.ItemCnt, "mailtitle_summons");
            counter %= presents[^1].ID;
        }
    }

    /// <summary>
    /// All characters that can come, each with a weight in millionths: the chance of its grade, divided among the characters of that grade. A featured
    /// character gets several parts.
    /// </summary>
    static (dCharData Character, int Weight, bool IsFeatured)[] ChancesOf(DateTime now, Banner banner, int times)
    {
        const int million = 1_000_000;
        var isElevenForDiamonds = times > 1 && !banner.IsForTickets;
        var excluded = banner.Way | (isElevenForDiamonds ? Global.LimitGetType.CHAR_11_DIA : 0);
        var grades = Roster.Released(now, excluded).ToLookup(row => row.BaseStar);
        var featured = banner.Featured(now).ToHashSet();
        Dictionary<int, int> chanceOfGrade = [];
        for (var grade = 1; grade < banner.Rates.Length; grade++)
        {
            var receiver = grade;
            while (receiver > 1 && !grades[receiver].Any())
                receiver--; // an empty grade leaves its chance to the one below
            var thousandths = banner.Rates[grade] - banner.Rates[grade - 1]; // each rate includes those of lower grades
            chanceOfGrade[receiver] = chanceOfGrade.GetValueOrDefault(receiver) + thousandths * (million / 1000);
        }
        return
        [
            .. from grade in grades
               let allParts = grade.Sum(PartsOf)
               from row in grade
               let weight = (int)((long)chanceOfGrade.GetValueOrDefault(row.BaseStar) * PartsOf(row) / allParts)
               select (row, weight, featured.Contains(row.ID)),
        ];

        int PartsOf(dCharData row)
        {
            if (!featured.Contains(row.ID))
                return 1;
            return row.BaseStar == 5 ? Constants.CharPickupMultiple5 : Constants.CharPickupMultiple4;
        }
    }

    static object RatesOf(RequestContext request, Banner banner)
    {
        var chances = ChancesOf(request.Now, banner, times: 1);
        return new JsonGachaRateData
        {
            IsEvent = new int[6], // for each number of stars, from 0 on: no grade comes more often than usual
            Prob5 = RowsOf(5),
            Prob4 = RowsOf(4),
            Prob3 = RowsOf(3),
            Prob2 = RowsOf(2),
            Prob1 = RowsOf(1),
        };

        // Rounded sums are subtracted. Chances that were rounded one by one wouldn't add up to that of the grade.
        jRateData[] RowsOf(int grade)
        {
            List<jRateData> rows = [];
            var sum = 0;
            foreach (var (character, weight, isFeatured) in chances.Where(chance => chance.Character.BaseStar == grade && chance.Weight > 0))
            {
                var before = Rounded(sum);
                sum += weight;
                rows.Add(new() { ID = character.ID, Prob = Rounded(sum) - before, IsPickup = isFeatured });
            }
            return [.. rows];
        }

        // The game reads chances in hundredths of a percent.
        static int Rounded(int millionths) => (millionths + 50) / 100;
    }
}
