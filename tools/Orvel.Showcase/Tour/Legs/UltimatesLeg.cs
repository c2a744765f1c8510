/*
 * Takes the three heroes in turn into a practice battle, compares their strengths and plays the
 * ultimate three times, facing right, away and left. Ultimate measures camera, life and loose
 * things beforehand and then follows the close-up to its end. Its count grows from call to call
 * within one battle, so the order of the calls matters.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Each hero's attacks are as strong as his screen says. His ultimate begins with a close-up of his face, before a
/// backdrop that covers the stage.
/// </summary>
sealed class UltimatesLeg : MovesLeg
{
    const int Heroes = 3;
    const int Tea = 1;
    const float FacingAway = 0;

    /// <summary>Each hero has a window of another shape.</summary>
    static readonly int[] widths = [NarrowWidth, 1680, 1280];

    static Node Stage => Battle.Cur!.mGameScene!.mModelRoot!.Node;
    static float CameraDistance => Vector3.Distance(Camera.Main!.Node.Position, Hero.GetPos());

    static float ControlsAlpha => Find("UIBattle/Controls")!.Get<CanvasGroup>()!.Alpha;

    /// <summary>
    /// Dummies are hidden by a state of their own, while the stage and loose things are hidden as
    /// nodes.
    /// </summary>
    static bool IsHidden(PlayerObj who) => Has(who, UstateIds.Hidden);

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket, KilnYard, BeaconRoof);
        for (int row = 0; row < Heroes; row++)
        {
            if (row > 0)
                yield return ChooseHero(row);
            yield return ReadStrengths();
            yield return EnterPractice();
            yield return TryStrengths();
            yield return Resize(widths[row], NarrowHeight);
            // The count starts at 2, so one ultimate must have been counted before, in this
            // battle.
            yield return Ultimate(FacingRight, "right", 2);
            Tour.Game.Loop.FixedDelta = 2f / Tour.FrameRate; // as on a slow machine
            yield return Ultimate(FacingAway, "away", 3);
            // Back to the usual step, or the third ultimate and the next heroes would run with the
            // doubled one.
            Tour.Game.Loop.FixedDelta = 1f / Tour.FrameRate;
            Hero.mUstateMgr!.AddUstate(Haste, 30, 1, 1, null, null); // the first blow comes sooner
            yield return Ultimate(-FacingRight, "left", 4);
            yield return Back();
            yield return Tap("UIPause/Leave");
            yield return LobbyStands();
        }
    }

    IEnumerable<object> Ultimate(float face, string side, int count)
    {
        yield return LineUp(new Vector2(1.6f, 0));
        Hero.SetFace(face);
        float usual = CameraDistance;
        float life = Dummies[0].mAttr!.GetHP();
        Node tea = Battle
            .Cur!.mPickableUsableItemObjMgr!.SpawnItem(Tea, 1, Hero.GetPos() + new Vector3(-1.5f, 0, 2))!
            .Node;
        Node[] loose = [tea, Hero.mTechBall!.Node];
        Hero.SetSP(FullFire, 0);
        yield return Hold(Key.O);
        yield return Soon("the backdrop covers the stage", () => Stage.Hidden);
        Check(Battle.Cur.mBattleUserSelf.mStatistics.nUltraCount == count, "only ultimates count as such");
        yield return Pause(0.2f);
        Check(CameraDistance < usual * 0.6f, $"the camera has come from {usual} to {CameraDistance} metres");
        // The distance along the direction in which his body looks; it would be negative with the
        // camera behind him.
        float ahead = Vector3.Dot(Camera.Main!.Node.Position - Hero.GetPos(), Hero.GetVisualRoot().Forward);
        Check(ahead > 1, $"the camera sees his face from {ahead} metres before him");
        Check(Hero.GetPos().Y > -0.1f, "the hero has kept the ground under his feet");
        Check(loose.All(thing => thing.Hidden), "the tea and the crane have gone with the stage");
        Check(ControlsAlpha == 0, "the controls make way for his name");
        yield return Picture($"cut-in-{Hero.mOwner.RoleCls}-{side}");

        // Ends as soon as the stage or some dummy shows. If a dummy comes first, the stage is
        // still hidden and the next check fails.
        yield return Soon("the stage is back", () => !Stage.Hidden || !Dummies.TrueForAll(IsHidden));
        Check(!Stage.Hidden, "no dummy is seen before the backdrop");
        Check(!loose.Any(thing => thing.Hidden), "the tea and the crane are back, too");
        float turned = Vector3.Distance(Hero.GetVisualRoot().Forward, Hero.GetFaceVector());
        Check(turned < 0.01f, "he looks again where he strikes");
        yield return Soon("the blow lands", () => Dummies[0].mAttr!.GetHP() < life);
        Check(!IsHidden(Dummies[0]), "the blow lands on a dummy that is seen");
        // With a usual distance of 10, the close-up had to be nearer than 6, and the camera counts
        // as back beyond 9.
        yield return Until("the camera is back", () => Stands(Hero) && CameraDistance > usual * 0.9f);
        Check(ControlsAlpha == 1, "and so are the controls");
    }
}
