using Engine;

namespace Game;

/// <summary>The panel below a fight in the special dungeon: the room, the party with its health, and how many enemies must fall until the boss comes.</summary>
sealed class SpDgPanel
{
    readonly Label count = new() { Style = TextStyle.Heading, Color = Palette.Cyan, MaxWidth = 130 };
    readonly Bar progress = new() { Width = 132, Height = 18, Color = Palette.Alarm };
    readonly Sprite boss = new() { Width = 100, Height = 100 };

    /// <param name="leave">Called by the button that leaves the fight. It asks the player first.</param>
    public SpDgPanel(Node screen, Action leave) => Panel = screen.Add(new FightPanel(leave,
        new Label { Key = "all_enemyretire", Style = TextStyle.Small, Color = Palette.Soft, Width = 132, Lines = 2 }, count, progress,
        new Label { Key = "all_boss", Style = TextStyle.SmallStrong, Color = Palette.Alarm.Lighter(0.3f) }, boss));

    public FightPanel Panel { get; }

    static jPlaySpDgData RunState => DataMgr.spDgPlayData!;

    public void Show(List<sCharData> party)
    {
        var stage = SpDgUnits.Stage;
        var bossPath = SpDgUnits.BossOf(stage).Path;
        var room = SpDgUnits.NameOf(RunState.CurDiff, RunState.CurStage);
        Panel.Show(SpDgUnits.RoomPictures, $"spdg{RunState.CurStage}", LocalizationText.GetText(stage.StageName), room, party);
        for (var i = 0; i < party.Count; i++)
            Panel.SetHp(i, SpDgUnits.GetOrAddState(party[i].ID).fHp);
        (boss.Atlas, boss.Picture) = (SpDgUnits.IconsOf(bossPath), bossPath);
        SetEnemyCount();
    }

    public void SetEnemyCount()
    {
        var needed = SpDgUnits.Stage.MaxEnemy;
        (count.Text, progress.Value) = ($"{Math.Min(RunState.CurEnemyCnt, needed)}/{needed}", (float)RunState.CurEnemyCnt / needed);
    }
}
