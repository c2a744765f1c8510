namespace Orvel;

// Watches the user's combat power, and shows by how much it has changed.
public sealed partial class HUDInfo : GameAttrList.Listener
{
    /// <summary>The user's whole combat power as last seen.</summary>
    public int nOldCombat;

    /// <summary>Makes the views for messages, and begins to watch the user's combat power.</summary>
    public void EnterLobby()
    {
        _MakeSureUIExist();
        UISystemBroadcast.MakeSureUIExist();
        if (UserSelf.Cur is { } user)
        {
            user.mAttr.AddListener(this);
            for (int i = 0; i < user.lstRoles.Count; i++)
                user.lstRoles.At(i)?.mAttr.AddListener(this);
        }
        nOldCombat = UserFunc.TotalCombat;
    }

    public void OnUIDestroy()
    {
        goUIInfo = null;
        UserSelf.Cur?.mRole?.mAttr.RemoveListener(this);
    }

    public void OnAttrEvent(GameAttrList.AttrUpdateEvent ev)
    {
        if (ev.nEvt is EVENT_ATTR_LEVEL_INC or EVENT_ATTR_LEVEL_DEC or EVENT_ITEM_TRANSFORM || ev.type != ATTR_USER)
            return;

        // A win raises the power in several steps. The scheduler runs after all messages of the frame, so the player
        // sees the steps as one change.
        Scheduler.Instance.Schedule(0, "", _ => ShowChange());
    }

    void ShowChange()
    {
        int combat = UserFunc.TotalCombat;
        if (combat != nOldCombat)
            _ShowBEGain(nOldCombat, combat);
        nOldCombat = combat;
    }

    void _ShowBEGain(int nOld, int nNew)
    {
        if (!goUIInfo.IsAlive() || goUIInfo.Below<UIBEGain>() is not { } view)
            return;

        if (nNew > nOld)
            view.ShowGain(nNew - nOld);
        else
            view.ShowDown(nNew - nOld);
    }
}
