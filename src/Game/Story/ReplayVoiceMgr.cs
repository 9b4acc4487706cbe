using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>The list of a hero's voice lines, which opens from the hero's page.</summary>
public partial class ReplayVoiceMgr : Node, IScreenMgr
{
    /// <summary>A voice line of a hero.</summary>
    /// <param name="Key">The key of its name.</param>
    /// <param name="FindTrack">Finds the sound by the name of the hero's art.</param>
    /// <param name="IsKnown">Whether the player can have heard it in the game.</param>
    public sealed record Line(string Key, Func<DataMgr, string, Track?> FindTrack, Predicate<sCharData> IsKnown);

    public static readonly Line[] Lines =
    [
        new("voice_battle1", (store, path) => store.GetVoiceBattleIndex(path, 1), IsOwned),
        new("voice_battle2", (store, path) => store.GetVoiceBattleIndex(path, 2), IsOwned),
        new("voice_battle3", (store, path) => store.GetVoiceBattleIndex(path, 3), IsOwned),
        new("voice_catch", (store, path) => store.GetVoiceCatchphrase(path), _ => true),
        new("voice_gacha", (store, path) => store.GetVoiceGacha(path), IsOwned),
        new("voice_skill", (store, path) => store.GetVoiceSkill(path), IsOwned),
        new("voice_appear", (store, path) => store.GetVoiceAppear(path), WasPartner),
        new("voice_kano1", (store, path) => store.GetVoiceKanoIndex(path, 1), WasPartner),
        new("voice_kano2", (store, path) => store.GetVoiceKanoIndex(path, 2), WasPartner),
        new("voice_kano3", (store, path) => store.GetVoiceKanoIndex(path, 3), WasPartner),
        new("voice_kano", (store, path) => store.GetVoiceKano(path), WasPartner),
        new("voice_sayo", (store, path) => store.GetVoiceSayo(path), character => character.SayoPlay),
    ];

    public static ReplayVoiceMgr? curMgr { get => field.Alive(); private set; }

    bool bLoading;

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SBtnOnIllustVoice() => curMgr?.BtnOnIllustVoice();
    public static void SBtnOnRecvTicket() => curMgr?.BtnOnRecvTicket();

    static bool IsOwned(sCharData character) => character.Level >= 1;
    static bool WasPartner(sCharData character) => character.KanoPlay || character.SayoPlay;

    static sCharData? ShownHero => CharMgr.curMgr is { } manager ? DataMgr.CharAt(manager.iCurChar) : null;

    protected override void OnCreated() => curMgr = this;

    /// <summary>Opens the list. If the voices aren't on this device, their download is offered instead.</summary>
    void BtnOnIllustVoice()
    {
        var character = ShownHero;
        var screen = GameUIMgr.curMgr;
        if (character == null || screen == null)
            return;
        var areVoicesMissing = screen.CheckDataDown(Global.DOWN_VOICE);
        if (areVoicesMissing)
            return;
        DataMgr.Instance.PreloadAssetVoice(character.Path); // CharMgr returns it when the list closes
        screen.goPopupVoiceList.Window.Show(character);
        screen.OpenPopupVoiceList();
    }

    public static void SBtnOnVoiceBtn(int line)
    {
        if (ShownHero is { } character)
            CharMgr.curMgr!.PlayIllustVoiceNew(Lines[line].FindTrack(DataMgr.Instance, character.Path));
    }

    void BtnOnRecvTicket()
    {
        if (!bLoading && ShownHero is { } character && PurchaseChecks.RequireOnline())
            Run(SvPostVoiceReward(character));
    }

    /// <summary>Claims the reward for knowing all lines of a hero. It comes by mail.</summary>
    IEnumerator SvPostVoiceReward(sCharData character) => new Request<jVoiceRwData>(Global.URL_VoiceReward)
    {
        Body = new jIdVoiceRwBody { dataId = character.ID },
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = new(FailureText.Mismatch) { [ERROR_503_INVALID_REQUEST] = "error_invalidrequest" },
        IsComplete = reply => reply.SummonGet,
        Done = _ =>
        {
            character.SummonGet = true;
            ConnectDBMgr.UpdateCharDataSummonG(character.ID, bvalue: true);
            GameUIMgr.curMgr?.goPopupVoiceList.Window.Show(character);
            MailMgr.SLoadMailFake(); // shows the mark for new mail
            GameUIMgr.SOpenToast(LocalizationText.GetText("msg_confirmmail"), ftime: 2);
        },
    }.Send();
}
