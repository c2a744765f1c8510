namespace Orvel;

/// <summary>
/// A box with which a character's acts strike. It finds the characters that it hits, and <see cref="BattleDamage"/>
/// resolves the hits.
/// </summary>
public sealed class PlayerAttackBox : AttackBox<PlayerActAttackBoxConf>
{
    public PlayerAttackBoxMgr? mParent;

    /// <summary>The skill that the attacker had started last when the box began.</summary>
    public SkillItem? mPlayerSkill;
    public Vector3 vStartPos;
    readonly List<long> _lstHitPlayer = [];
    public int nTotalHitCount;

    public void DoStart(PlayerActAttackBoxConf conf, float fFace) =>
        DoStartWithBoundSize(conf, fFace, conf.mBox.v3Inf, conf.mBox.v3Sup);

    public void DoStartWithBoundSize(PlayerActAttackBoxConf conf, float fFace, Vector3 vBoxMin, Vector3 vBoxMax)
    {
        nTotalHitCount = 0;
        mConf = conf;
        SetMinMax(vBoxMin, vBoxMax);
        _lstHitPlayer.Clear();
    }

    public override void OnCustomTriggerEnter(GameColliderBox other)
    {
        if (mConf == null || !other.mParams.compOwner.IsAlive())
            return;

        if (other.mParams.compOwner is PlayerObj body)
            _HitPlayer(body, other, false);
        else if (other.mParams.compOwner is PlayerAdditionalHitBox part)
            _HitPlayer(part.Node.Above<PlayerObj>(), other, true);
    }

    /// <summary>
    /// Hits each character once, and at most <see cref="PlayerActAttackBoxConf.nMaxHitPlayerCount"/> of them. A hit
    /// that <see cref="BattleDamage"/> refuses counts, too.
    /// </summary>
    void _HitPlayer(PlayerObj? target, GameColliderBox other, bool bOffBody)
    {
        if (target == null || mConf == null || nTotalHitCount >= mConf.nMaxHitPlayerCount)
            return;
        if (!_CheckCanHitByTeam(mConf.mBox.nTargFilter, target) || mParams.compOwner is not PlayerObj attacker)
            return;

        long id = target.GetID();
        if (_lstHitPlayer.Contains(id))
            return;

        _lstHitPlayer.Add(id);
        BattleDamage.PlayerHitPlayer(
            attacker,
            target,
            mConf.mBox.nHitProID,
            SkillStartSrcSt.CreateFromPlayerAndSkit(attacker, mPlayerSkill),
            bOffBody ? other : null,
            this
        );
        nTotalHitCount++;
    }

    bool _CheckCanHitByTeam(int filter, PlayerObj target)
    {
        if (mParent?.mPlayer is not { } owner)
            return false;

        bool self = owner.GetID() == target.GetID();
        bool ally = self || owner.GetTeam() == target.GetTeam();
        return (PlayerDef.eTargFilter)filter switch
        {
            PlayerDef.eTargFilter.ally => ally,
            PlayerDef.eTargFilter.all => true,
            PlayerDef.eTargFilter.noself => !self,
            _ => !ally,
        };
    }
}
