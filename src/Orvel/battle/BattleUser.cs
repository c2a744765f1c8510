namespace Orvel;

/// <summary>
/// A user in a battle: the characters it brings, which of them it steers, and what they have done together.
/// </summary>
public sealed class BattleUser
{
    public long id { get; private set; }

    /// <summary>
    /// The character that the player steers. Change it with <see cref="Battle.SetPlayerSelf"/>, which also notifies the
    /// heroes and the stage.
    /// </summary>
    public PlayerObj? mCurPlayer { get; set; }
    public readonly BattleUserStatistics mStatistics;
    public readonly PlayerCombo mPlayerCombo = new();
    public readonly PlayerHitSpecFlagMgr mHitSpecFlagMgr;

    /// <summary>Seconds until an assist can be called again, by the assist's class.</summary>
    public readonly CountDownRec mCountDown = new();
    public GameUser? mUserCached { get; private set; }

    /// <summary>
    /// Seconds since <see cref="RecvPing"/>; counted only if scripts call <see cref="DoUpdateVisual"/>.
    /// </summary>
    public float fLastPingEllaps;
    public int nBSExitReason;

    /// <summary>Whether the born act of a hero of this user has ended.</summary>
    public bool bBornOKTriggered { get; private set; }

    /// <summary>
    /// The user's characters, perhaps with destroyed ones among them. Add a character with <see cref="AddPlayer"/>,
    /// which also links it to this user.
    /// </summary>
    public readonly List<PlayerObj> lstPlayerObj = [];

    public BattleUser()
    {
        mStatistics = new(this);
        mHitSpecFlagMgr = new(this);
    }

    /// <summary>The number of the user's characters, without destroyed ones.</summary>
    public int Count => Present.Count;

    List<PlayerObj> Present
    {
        get
        {
            lstPlayerObj.RemoveAll(static character => !character.IsAlive());
            return lstPlayerObj;
        }
    }

    public PlayerObj? At(int index) => Present.ElementAtOrDefault(index);

    public PlayerObj? FindByCls(int cls) => Present.Find(character => character.mOwner.RoleCls == cls);

    public PlayerList GetPlayerList()
    {
        var list = new PlayerList();
        foreach (var character in Present)
            list.Add(character);
        return list;
    }

    public void Init(GameUser? usr)
    {
        mUserCached = usr;
        id = usr?.GetID() ?? 0;
    }

    public void Clear()
    {
        lstPlayerObj.Clear();
        mCurPlayer = null;
    }

    public void AddPlayer(PlayerObj? plo)
    {
        if (!plo.IsAlive() || lstPlayerObj.Contains(plo))
            return;

        lstPlayerObj.Add(plo);
        plo.mBattleUser = this;
    }

    /// <summary>
    /// Puts a rebuilt character into the slot of the old one. False if the old one is not among the user's characters.
    /// </summary>
    public bool Replace(PlayerObj before, PlayerObj now)
    {
        int at = lstPlayerObj.IndexOf(before);
        if (at < 0)
            return false;

        lstPlayerObj[at] = now;
        now.mBattleUser = this;
        return true;
    }

    public void SetCurPlayer(PlayerObj? plo) => mCurPlayer = plo;

    public void NotifyBattleStart() => mStatistics.Clear();

    public void NotifyBornOK() => bBornOKTriggered = true;

    /// <summary>
    /// Steps the cool-downs of assists, and the combo. The combo's time stands still without a hero, or while one of
    /// his ustates stops it.
    /// </summary>
    public void DoUpdateLogic(float fTime)
    {
        if (mCurPlayer.IsAlive() && mCurPlayer.mUstateMgr is { mUstateAttr.bWaitCombo: false })
            mPlayerCombo.Update(fTime);
        mCountDown.DoUpdate(fTime);
    }

    public void DoUpdateVisual(float time) => fLastPingEllaps += time;

    public void RecvPing() => fLastPingEllaps = 0;

    public void SetSummonCD(int cls, float fTime) => mCountDown.SetCountDown(cls, fTime);

    public float GetSummonCD(int cls) => mCountDown.GetCountDown(cls);
}
