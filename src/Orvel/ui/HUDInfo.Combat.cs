namespace Orvel;

// The user's combat power: what it was, and what to show when it is another.
public sealed partial class HUDInfo
{
    /// <summary>The user's whole combat power as last seen.</summary>
    public int nOldCombat;

    /// <summary>From here on changes of the user's combat power are shown.</summary>
    public void EnterLobby()
    {
        _MakeSureUIExist();
        nOldCombat = UserFunc.TotalCombat;
    }

    public void OnUIDestroy()
    {
        goUIInfo = null;
    }

    void _ShowBEGain(int nOld, int nNew)
    {
        if (!goUIInfo.IsAlive() || goUIInfo.Below<UIBEGain>() is not { } view) return;
        if (nNew > nOld) view.ShowGain(nNew - nOld);
        else view.ShowDown(nNew - nOld);
    }
}
