namespace Orvel;

/// <summary>Plays an act, and ends after a time or when the character no longer attacks.</summary>
public sealed class AIAction_Attack : AIPooledAction<AIAction_Attack>
{
    /// <summary>The act.</summary>
    public int mParam;

    /// <summary>Seconds until the action ends; if 0, it ends when the character is in no attack state.</summary>
    public float mDuration;

    /// <summary>Which states the act may interrupt, as for <see cref="PlayerObj.CheckCanAct"/>.</summary>
    public int nForceDo;
    bool m_bStartOK;

    /// <summary>
    /// The attack answers a hit, and waits until the character is no longer hurt. Other attacks do not wait.
    /// </summary>
    bool isAnswer;

    /// <summary>Whether the character still has to strike back.</summary>
    internal bool IsOwed => isAnswer && !m_bStartOK;

    public static AIAction_Attack CreateNew(int nParam, float duration, int nForceDo, bool isAnswer = false)
    {
        var made = Take();
        made.isAnswer = isAnswer;
        made.mParam = nParam;
        made.mDuration = duration;
        made.nForceDo = nForceDo;
        made.m_bStartOK = false;
        return made;
    }

    public override void UpdateFirst()
    {
        m_bStartOK = true;
        if (mPlayer.IsAlive())
            mPlayer.SetAction(mParam, nForceDo);
    }

    public override void Update(float dt)
    {
        if (IsOwed && mPlayer.IsAlive() && PlayerDef.IsPassiveState(mPlayer.GetState()))
            return;

        base.Update(dt);
        if (mOwner is { MayAct: true })
            mPlayer!.UpdateActFreeMove();
    }

    public override bool IsEnd()
    {
        if (!m_bStartOK)
            return false;
        if (mDuration > 0)
            return mfActionTimer >= mDuration;

        return !mPlayer.IsAlive() || !PlayerDef.IsAttackState(mPlayer.GetState());
    }
}
