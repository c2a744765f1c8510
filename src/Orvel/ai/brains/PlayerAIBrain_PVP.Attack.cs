/*
 * Starts skills and decides, from the status of the last one, what the brain does next.
 * AIState_AttackOnce picks a skill in OnStart and watches it in OnUpdate, where it re-enters
 * itself for the next skill, chases the target or goes idle. The slot to continue with travels
 * between states in owner.nCurSkChain, whose negative start value selects a fresh attack.
 * AIState_CounterAttack turns away and starts the escape chain, then hands over to the attack.
 */
namespace Orvel;

public sealed partial class PlayerAIBrain_PVP
{
    public abstract class AIState_AttackBase : AIStateBase
    {
        /// <summary>The skill that this state started last, even if the brain has been in other states since.</summary>
        protected SkillItem? skit_cur;

        protected PlayerBattleSkillMgr.CurSkillStatus? Status =>
            skit_cur == null ? null : owner.Skills?.QueryCurStatus(skit_cur);
    }

    /// <summary>Uses one skill after the other, as long as they reach the target.</summary>
    public sealed class AIState_AttackOnce : AIState_AttackBase
    {
        public override void OnStart()
        {
            if (owner.nCurSkChain < 0)
                _TryAttackFresh();
            else
                _TryAttackCombo();
            // This also runs when the attack above has already switched to another state, because
            // GoTo returns here.
            if (owner.MayAct && CanUse(ePlayerSkillChain.techball))
                owner.Skills!.GetChainByIndex((int)ePlayerSkillChain.techball)?.InputTrigger();
        }

        /// <summary>
        /// Starts the most dangerous of the skills that reach the target; of equally dangerous ones, a random one.
        /// </summary>
        void _TryAttackFresh()
        {
            if (Target is not { } target)
            {
                GoTo(eAIState.idle);
                return;
            }
            if (!owner.AskForOwnReach(target))
            {
                GoTo(eAIState.moveattack);
                return;
            }
            var reaching = owner.answer.lstDangerRanges;
            // Shuffling first makes ties random, since the strict comparison below keeps the first
            // of equals: with dangers 3, 5 and 5, whichever 5 comes first wins.
            _RandomizeRanges(reaching);
            var best = reaching[0];
            for (int i = 1; i < reaching.Count; i++)
                if (reaching[i].fDanger > best.fDanger)
                    best = reaching[i];
            FaceTarget(target);
            if (owner.Skills?.GetChainBySkill(best.skit) is not { } chain)
                return;

            skit_cur = best.skit;
            owner.Skills.SkillChainStartSkill(chain);
            owner.nCurSkChain = chain.mChainType;
        }

        void _TryAttackCombo()
        {
            if (Target is not { } target)
            {
                GoTo(eAIState.idle);
                return;
            }
            if (owner._GetSkillChainRecommanded(owner.nCurSkChain) is not { } chain)
            {
                GoTo(eAIState.pursueattrack);
                return;
            }
            FaceTarget(target);
            // NextSkill is read before the start. The slot is not stored here, though the chain
            // may differ from nCurSkChain; GoOnWith records it later.
            skit_cur = chain.NextSkill;
            owner.Skills!.SkillChainStartSkill(chain);
        }

        void FaceTarget(PlayerObj target)
        {
            Player.mInput?.ClearOnce();
            Player.SetFaceToPlayer(target);
        }

        public override void OnUpdate()
        {
            if (Target == null)
            {
                GoTo(eAIState.idle);
                return;
            }
            if (skit_cur == null)
            {
                GoTo(eAIState.attack);
                return;
            }
            if (Status is not { chain: { } chain } status)
            {
                GoTo(eAIState.idle);
                return;
            }
            // The order matters: a follow-up in reach comes before a chase. If the next skill is
            // allowed but out of reach, the brain chases only once movement may interrupt; until
            // then no branch applies and it waits.
            if (status.bCanDoNext && owner.Reaches(chain))
                GoOnWith(chain, eAIState.attack);
            else if (status.bCanInterruptByMove)
                GoOnWith(chain, eAIState.pursueattrack);
            else if (!status.bCanDoNext && !status.bDoing)
                GoTo(eAIState.attack);
        }

        void GoOnWith(PlayerSkillChain chain, eAIState next)
        {
            // Must precede GoTo, which runs the next state's OnStart at once, and that reads the
            // slot.
            owner.nCurSkChain = chain.mChainType;
            GoTo(next);
        }
    }

    /// <summary>
    /// Turns away from the target and escapes with the skill of the slot <see cref="ePlayerSkillChain.combo2"/>. If
    /// that cannot start, the brain attacks.
    /// </summary>
    public sealed class AIState_CounterAttack : AIState_AttackBase
    {
        const int Escape = (int)ePlayerSkillChain.combo2;

        public override void OnStart()
        {
            if (!_TryDodge())
                GoTo(eAIState.attack);
        }

        bool _TryDodge()
        {
            if (owner.Skills is not { } skills || !skills.CanUseChain(Escape))
                return false;

            Player.mInput?.ClearOnce();
            if (Target is { } target)
            {
                var away = Player.GetPos() - target.GetPos();
                Player.SetFace(PlayerDef.Dir2Face(away.X, away.Z));
            }
            if (skills.GetChainByIndex(Escape) is not { IsEmpty: false } chain)
                return false;
            // Counts as success without starting anything, so skit_cur keeps its old value and
            // OnUpdate judges by that.
            if (chain.fCoolDownRemain > 0)
                return true;

            skills.SkillChainStartSkill(chain);
            skit_cur = chain.CurSkill;
            return true;
        }

        public override void OnUpdate()
        {
            // A missing status does not match this pattern, so the brain then attacks.
            if (Status is { bDoing: true, bCanDoNext: false })
                return;

            GoTo(eAIState.attack);
        }
    }
}
