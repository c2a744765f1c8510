/*
 * Plays one run of the stage as a lazy sequence: Play yields steps and nested sequences, and the
 * checks between them run when the sequence is resumed, so they see the state that the step before
 * them waited for. The parts follow the hero through the stage, from the first wave round the
 * wall, past the pillar and the pit, into the court. Their order matters, since they build on
 * cleared groups and on where the hero stands. Pillar also stores the fader and the shader that
 * Court compares with later.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// 1-2, Kiln Yard: enemies walk round the wall, the pillar fades, the pit burns, and placed enemies wait in the court.
/// </summary>
sealed class KilnYardLeg : Leg
{
    /// <summary>
    /// The wall as the checks see it: X below -7.5 with Z above -0.5 is the far side, and whoever
    /// crosses X -7.5 must do so at a Z below -0.5.
    /// </summary>
    const float WallX = -7.5f;
    const float WallEndZ = -0.5f;
    const int WatchGroup = 3;

    /// <summary>The hit property of a blow that throws farther than the pit is wide.</summary>
    const int WideThrow = 2504;

    /// <summary>
    /// Null until Pillar has run; Court reads it, so Pillar must come first.
    /// </summary>
    SceneTransparentFader fader = null!;
    /// <summary>
    /// The shader of the pillar while it is opaque. Court compares with it, since an alpha of 1
    /// alone would not show that the old shader is back.
    /// </summary>
    Shader? solid;

    static Battle Battle => Orvel.Battle.Cur!;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket);
        yield return EnterStage(KilnYard);
        Check(TextOf("UIBattle/Goal/Left") == "10", "the HUD counts the placed enemies from the start");
        yield return Watched();
        yield return Beat("the first wave is gone", () => Battle.mStatistics!.nClearedGroupCount == 1);
        yield return Wall();
        yield return Beat("the second wave is gone", () => Battle.mStatistics!.nClearedGroupCount == 2);
        yield return Pillar();
        yield return Pit();
        yield return Court();
        yield return Beat("the stage ends", () => HasEnded);
        Check(!HasFallen, "the stage is won");
        Check(Battle.mStatistics!.nEnemyDieCount == Battle.nNPCCount_Cached, "the HUD has counted the placed enemies");
    }

    /// <summary>Fights, but keeps the hero alive, since the leg is about the ground.</summary>
    Step Beat(string until, Func<bool> done) => Fight(until, () => KeepAlive() && done());

    /// <summary>The first enemies give the player time to read, but not for ever.</summary>
    IEnumerable<object> Watched()
    {
        yield return Until("the enemies come", () => Battle.GetAllEnemys().Count == 3);
        // Long enough for a look at the enemies, and the check after it shows that the whole pause
        // has not roused them.
        yield return Pause(3.5f);
        Check(TheyAll(enemy => enemy.GetAIName() == "s/OnlookerAI"), "they watch while he stands still");
        yield return Picture("watched");
        yield return Until(
            "they fight all the same",
            () => TheyAll(enemy => enemy.GetAIName() == enemy.sDefaultAIName),
            3
        );
    }

    /// <summary>
    /// TrueForAll is also true for an empty list, so the first check means something only because
    /// Watched has just waited for three enemies.
    /// </summary>
    static bool TheyAll(Predicate<PlayerObj> areSo) => Battle.GetAllEnemys().lstPlayers.TrueForAll(areSo);

    IEnumerable<object> Wall()
    {
        yield return Shown("UIHudMsg/Notify");
        Hero.SetPos(new(-5.6f, 0, -1.5f)); // where the tip sends him
        yield return WalkTo(-4.6f, 2.2f);
        yield return Until("an enemy comes up behind the wall", () => Nearest(Battle, Hero) != null);
        Check(Find("UIBattle/Wave") != null && Find("UIHudMsg/Notify") == null, "what comes next has the only word");
        yield return Picture("behind-the-wall");
        // Kept in a variable, so that the later waits follow this same enemy even when another one
        // comes nearer.
        PlayerObj enemy = Nearest(Battle, Hero)!;
        Check(enemy.GetPos() is { X: < WallX, Z: > WallEndZ }, "the wall stands between the enemy and the hero");
        yield return Until("it reaches the wall's end", () => enemy.GetPos().X > WallX, 10);
        // Z is read just after X has passed -7.5. A path straight through the wall would cross
        // that line with Z above -0.5.
        Check(enemy.GetPos().Z < WallEndZ, "it has walked round the wall");
        yield return Picture("round-the-wall");
        yield return Until("it has its own brain again", () => enemy.GetAIName() == enemy.sDefaultAIName, 5);
    }

    IEnumerable<object> Pillar()
    {
        fader = Battle.mGameScene!.mModelRoot!.Node.Below<SceneTransparentFader>()!;
        yield return WalkTo(-4, 0);
        yield return Pause(0.6f);
        // Taken while he is still in the yard, before the walk to X -1 makes the pillar fade.
        solid = fader.rndTarget!.Own!.Shader;
        Check(fader.fCurAlpha == 1 && Battle.nFocusSectionIndex == 0, "in the yard the pillar is solid");
        yield return Picture("gate");
        yield return WalkTo(-1, 0);
        yield return Until("the pillar fades before he is behind it", () => fader.fCurAlpha == fader.fMinAlpha, 2);
        yield return Picture("pillar-fades");
        yield return WalkTo(5, 2.2f);
        Check(fader.fCurAlpha == fader.fMinAlpha, "what lies behind it is still to be seen");
        Check(Battle.nFocusSectionIndex == 1, "behind the gate the second section has the focus");
    }

    IEnumerable<object> Pit()
    {
        yield return Until("an arrow points on, over the flames", () => Find("UIBattle/Arrow/Place") != null, 5);
        yield return Picture("pit");
        // Taken before he walks, as both the fall and the burn are measured against it.
        float life = Hero.GetHP();
        Hand.Hold(Key.D);
        // Either sign will do: the flames may hurt him before a look at his height finds him below
        // -0.1.
        yield return Until("the hero falls into the pit", () => Hero.GetPos().Y < -0.1f || Hero.GetHP() < life, 3);
        Hand.Release(Key.D);
        yield return Until("he is burnt", () => Hero.GetHP() < life, 2);
        yield return Pause(0.3f);
        Check(Hero.GetPos() is { X: < 6, Y: > -0.1f } && !Hero.IsHPZero, "he stands on a way point again");
        yield return Picture("burnt");

        yield return Until("he is on his feet", () => Hero.GetAction() == ActIds.Stand, 5);
        // Just past the pit's edge at X 6 and a little below the ground, where he could get stuck.
        // The wait wants him back at X below 6 and Y above 0.
        Hero.SetPos(new Vector3(6.1f, -0.3f, 1.2f));
        yield return Until("nobody stays perched on the rim", () => Hero.GetPos().Y > 0 && Hero.GetPos().X < 6, 3);
    }

    IEnumerable<object> Court()
    {
        // Has to be asked before the walk, which brings the group into the court.
        Check(Battle.GetNPCListByGroup(WatchGroup).Count == 0, "nobody is in the court before the hero is");
        yield return WalkTo(11, -0.5f);
        yield return Until(
            "the pillar is back",
            () => fader.fCurAlpha == 1 && fader.rndTarget!.Own!.Shader == solid,
            2
        );
        yield return Until("the watch stands in its places", () => Battle.GetNPCListByGroup(WatchGroup).Count == 4, 2);
        yield return Pause(1.2f);
        yield return Picture("watch");
        // The places in this list matter: At(3) is sent into the pit and At(1) is killed by the
        // blow.
        PlayerList watch = Battle.GetNPCListByGroup(WatchGroup);
        string?[] brains = [.. Enumerable.Range(0, watch.Count).Select(i => watch.At(i)!.sDefaultAIName)];
        Check(brains.Contains("BT/fencer") && brains.Contains("hugger"), "the fencer and the urn are among them");

        PlayerObj victim = watch.At(3)!;
        yield return Until("he can be hurt", () => victim.GetState() != (int)ePlayerState.born, 2);
        // He stands at X 9.5 and the hero at X 11, so the blow drives him towards lower X, across
        // the pit between 6 and 9.
        victim.SetPos(new Vector3(9.5f, 0.1f, 2.2f));
        Hero.SetPos(new Vector3(11, 0.1f, 2.2f));
        Battle.PlayerForceBehit(victim, WideThrow, null, Hero, 1);
        yield return Until("an enemy who is sent flying over the pit dies in it", () => victim.IsHPZero, 2);
        // A place between X 6 and 9 and below the ground means that he lies in the pit.
        Check(victim.GetPos() is { X: > 6 and < 9, Y: < 0 }, "it was not the blow that killed him");

        PlayerObj thrower = watch.At(1)!;
        // With one point of life left, the same blow kills at once, so the check after it needs no
        // wait.
        thrower.SetHP(1);
        thrower.SetPos(new Vector3(11.5f, 0.1f, 2.2f));
        Hero.SetPos(new Vector3(13, 0.1f, 2.2f));
        Battle.PlayerForceBehit(thrower, WideThrow, null, Hero, 1);
        Check(thrower.IsHPZero, "another one is killed by the blow");
        yield return Until("his body does not fall for ever", () => !thrower.IsLive, 4);
    }
}
