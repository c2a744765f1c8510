using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A newcomer wins the chapter: he tries his skills in turn, whether they are ready or not, and dodges every other
/// attack that he sees coming. He uses no item, no crane and no assist.
/// </summary>
sealed class ChapterWonLeg : ChapterLeg
{
    // In frames.
    const int SkillEvery = 45;
    const int KeyDown = 6;
    const int Reaction = 18;

    /// <summary>In metres. The newcomer does not notice attacks from further away.</summary>
    const float Sight = 4;

    static readonly Key[] skills = [Key.H, Key.U, Key.I, Key.O];

    bool strikes;
    bool wasAttacked;
    int attacksSeen;
    int framesSinceAttack;

    public override IEnumerable<object> Play()
    {
        yield return PlayChapter();
        Check(!HasFallen, $"the newcomer lives through stage {Battle.Cur!.SceneIdx}");
        yield return Until("the chapter counts as passed", () => SceneUtils.CheckScenePassed(BeaconRoof));
        yield return Until("Axe has joined", () => Me.lstRoles.FindByClass(Axe) != null);
        yield return Shown("UIResult/Back");
        yield return Pause(1.5f);
        yield return Picture("won");
    }

    protected override Key Choose(PlayerObj enemy, bool isInReach)
    {
        if (Dodges(Battle.Cur!.GetBoss() ?? enemy))
            return Key.Space;
        bool triesSkill = Beat % SkillEvery < KeyDown;
        if (isInReach && triesSkill)
            return skills[Beat / SkillEvery % skills.Length];

        // He begins to strike only when a blow can start at once. If he pressed the key earlier, the blow would come
        // later, when the one before may have thrown the enemy back.
        strikes = isInReach && (strikes || IsReady(ePlayerSkillChain.attack));
        return strikes ? Key.J : Key.None;
    }

    bool Dodges(PlayerObj watched)
    {
        bool isAttacked =
            PlayerDef.IsAttackState(watched.GetState()) && Vector3.Distance(watched.GetPos(), Hero.GetPos()) < Sight;
        framesSinceAttack++;
        if (isAttacked && !wasAttacked)
        {
            attacksSeen++;
            framesSinceAttack = 0;
        }

        wasAttacked = isAttacked;
        return isAttacked && attacksSeen % 2 == 0 && framesSinceAttack is >= Reaction and < Reaction + KeyDown;
    }
}
