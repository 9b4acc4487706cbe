using System.Collections;
using Engine;

namespace Game;

/// <summary>Legal questions, each asked once: consent to the use of data where it is required, and the terms of use in Korea.</summary>
public sealed partial class MainMgr
{
    /// <summary>Values of both preferences: the player has agreed, or wasn't asked, as it isn't required here.</summary>
    const int Agreed = 1, NotAsked = 2;

    IEnumerator CheckGDPR()
    {
        StatusKey = "checking_app";
        AnalyticsMgr.EventCheckApplication();
        var savedAnswer = Preferences.GetInt(Global.PREFS_GDPR);
        if (savedAnswer > 0)
        {
            DataMgr.IsGDPR = savedAnswer == Agreed;
            DataMgr.IsGDPRAgree = true; // has no effect where consent isn't required
            yield break;
        }
        HostRecord<EEAConfirm> region = new(Global.MURL_EEA);
        yield return region.Load();
        var reply = region.Record;
        if (reply == null)
        {
            var hasAnswered = region.Text != null;
            if (!hasAnswered)
                Fail(LocalizationText.GetText("msg_networkrestart"));
            else
            {
                var isEmpty = region.Text == "";
                var fault = isEmpty ? "Data" : "Parse";
                Fail($"{LocalizationText.GetText("msg_loaddatarestart")}\n({fault} Error)");
            }
            yield break;
        }
        DataMgr.IsGDPR = reply.is_request_in_eea_or_unknown;
        if (DataMgr.IsGDPR && !AsteriskCode.IsRedirect) // developers aren't asked
            yield return Ask(goPpGDPR);
        // Players who were asked could only agree or quit. A rule: those who weren't asked count as having agreed only from the next start on.
        DataMgr.IsGDPRAgree = DataMgr.IsGDPR;
        SaveAnswer(Global.PREFS_GDPR, goPpGDPR.IsAnswered);
    }

    IEnumerator OpenAgreement()
    {
        if (Preferences.GetInt(Global.PREFS_Agree) > 0)
            yield break;
        if (bKorean)
            yield return Ask(goPpAgreement);
        SaveAnswer(Global.PREFS_Agree, goPpAgreement.IsAnswered);
    }

    IEnumerator Ask(ConsentWindow question)
    {
        ShowGroup(null);
        question.Active = true;
        while (question.Active)
            yield return null;
        ShowGroup(goGroupLoading);
    }

    static void SaveAnswer(string preference, bool answered)
    {
        Preferences.SetInt(preference, answered ? Agreed : NotAsked);
        Preferences.Save();
    }
}
