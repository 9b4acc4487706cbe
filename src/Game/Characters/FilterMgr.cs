using Engine;

namespace Game;

/// <summary>The filter of the waiting room. Each group of choices is a bit mask; 0 lets all heroes pass.</summary>
public partial class FilterMgr : Node, IScreenMgr
{
    public static FilterMgr? curMgr { get => field.Alive(); private set; }

    public static void SReInitFilterButtons() => curMgr?.ReInitFilterButtons();
    public static void SBtnFilterPressed(int ifiltertype, int index) => curMgr?.BtnFilterPressed(ifiltertype, index);
    public static void SBtnFilterOK() => curMgr?.BtnFilterOK();
    public static void SBtnFilterReset() => curMgr?.BtnFilterReset();
    public static bool SIsFilterShow(sCharData character) => curMgr?.IsFilterShow(character) ?? true;

    public static bool SIsOn => curMgr?.applied.Any(mask => mask != 0) ?? false;

    /// <summary>For each group, the index of the choice that a hero belongs to: by stars, weapon, role, kind of damage, and land.</summary>
    static readonly Func<sCharData, int>[] Groups = [hero => hero.CurStar - 1, hero => hero.WType, hero => hero.PType, hero => hero.CType, hero => hero.Area];

    /// <summary>The masks that filter the list.</summary>
    readonly int[] applied = new int[Groups.Length];

    /// <summary>The masks of the open window. Its "OK" applies them.</summary>
    readonly int[] chosen = new int[Groups.Length];

    protected override void OnCreated() => curMgr = this;

    static FilterWindow? Window => GameUIMgr.curMgr?.goPopupFilter.Window;

    public bool IsFilterShow(sCharData character)
    {
        for (var group = 0; group < Groups.Length; group++)
        {
            var choice = Groups[group](character);
            if (applied[group] != 0 && (applied[group] & Bit(choice)) == 0)
                return false;
        }
        return true;
    }

    static int Bit(int choice) => 1 << choice;

    public void BtnFilterPressed(int ifiltertype, int index)
    {
        chosen[ifiltertype] ^= Bit(index);
        Window?.Choose(ifiltertype, index, (chosen[ifiltertype] & Bit(index)) != 0);
    }

    public void BtnFilterOK()
    {
        for (var group = 0; group < Groups.Length; group++)
            if (chosen[group] == Window!.FullMaskOf(group))
                chosen[group] = 0; // all choices together have the same effect as none
        Apply();
    }

    public void BtnFilterReset()
    {
        Array.Clear(chosen);
        Apply();
    }

    void Apply()
    {
        var hasChanged = !applied.SequenceEqual(chosen);
        chosen.CopyTo(applied, 0);
        GameUIMgr.curMgr?.ClosePopupFilter();
        var heroes = CharMgr.curMgr;
        if (!hasChanged || heroes == null)
            return;
        heroes.SetReInitCharWait();
        heroes.ReInitCharWait();
    }

    /// <summary>Called when the window closes. Drops choices that weren't confirmed.</summary>
    void ReInitFilterButtons()
    {
        applied.CopyTo(chosen, 0);
        for (var group = 0; group < Groups.Length; group++)
            for (var choice = 0; choice < Window!.CountOf(group); choice++)
                Window.Choose(group, choice, (applied[group] & Bit(choice)) != 0);
    }
}
