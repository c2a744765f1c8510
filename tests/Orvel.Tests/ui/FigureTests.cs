/*
 * Exercises UIPlayer3D, which builds a hero's figure below its own node and takes place, turn and
 * size from the hero's row in RoleUIParam. Stage makes the component on a fresh node; the tests
 * then call ShowPlayerByCls and step the engine where a result needs frames. The row handed to the
 * base class supplies the numbers that they expect.
 */
namespace Orvel.Tests;

/// <summary>Characters that screens show.</summary>
public class FigureTests()
    : Arena(("RoleUIParam", $"id\t\toffset\trot\tscale\tflip\ty\tdlg\n{HeroClass}\t\t1,2,3\t0,90,0\t2\t0\t-5\t4"))
{
    static UIPlayer3D Stage(Action<UIPlayer3D>? author = null)
    {
        // The node stays inactive until author has set the fields, so that the component finds
        // them filled when it is enabled.
        var node = new Node("Figure") { Active = false, Layer = 5 };
        var stage = node.Add<UIPlayer3D>();
        stage.trRoleUIParamForPos = new("Place");
        author?.Invoke(stage);
        node.Active = true;
        return stage;
    }

    [Fact]
    public void A_hero_is_shown_on_a_screen_until_another_one_comes()
    {
        var stage = Stage(s => s.mRqAss = s.Node.Add<UIObjRenderQueueAssign>());
        stage.ShowPlayerByCls(HeroClass, new("UseBoneSimulation=1"));
        var figure = stage.mPlayerObj!;
        Assert.Equal(stage.Node, figure.Node.Parent);
        Assert.Equal(5, figure.mModel!.Node.Layer);
        Assert.Equal(90f, MathF.Round(figure.Node.LocalEuler.Y));
        Assert.True(stage.mPlayer!.mParamEx.bUseBoneSimulation);
        Assert.Equal("105stand", figure.mStateMgr!.sCurAnmName);
        Assert.Equal(HeroClass, stage.GetRole()!.RoleCls);
        stage.ShowPlayerByCls(HeroClass, null);
        engine.Step(Frame);
        Assert.Equal((false, true), (figure.IsAlive(), stage.mPlayerObj.IsAlive()));
        stage.ShowPlayerByCls(0, null);
        Assert.Equal((null, null), (stage.mPlayer, stage.mPlayerObj));
    }

    /// <summary>
    /// The general scheme takes offset, rot and scale from the row: 1, 2, a turn of 90 and 2. The
    /// dlg scheme takes y and dlg: -5 and 4, without a turn.
    /// </summary>
    [Theory]
    [InlineData(eUIPlayer3DPositionScheme.general, 1, 2, 90, 2)]
    [InlineData(eUIPlayer3DPositionScheme.dlg, 0, -5, 0, 4)]
    public void The_display_row_of_a_hero_places_his_figure(
        eUIPlayer3DPositionScheme scheme,
        float x,
        float y,
        float turn,
        float scale
    )
    {
        var stage = Stage(s => s.mPosScheme = scheme);
        stage.ShowPlayerByCls(HeroClass, null);
        var place = stage.trRoleUIParamForPos!;
        Assert.Equal(
            (x, y, turn, scale),
            (place.LocalPosition.X, place.LocalPosition.Y, MathF.Round(place.LocalEuler.Y), place.LocalScale.X)
        );
        // A class without a row puts the place back to zero and unit scale, so nothing of the last
        // hero's row remains.
        stage._AutoSetPosForRoleCls(999);
        Assert.Equal((Vector3.Zero, Vector3.One), (place.LocalPosition, place.LocalScale));
    }

    [Fact]
    public void A_drag_turns_a_figure_and_its_head_follows()
    {
        var stage = Stage();
        var head = stage.Node.Add<UIPlayer3DHeadAutoRotator>();
        head.cvHeadRotByPlayerRot.Add(0, 30);
        stage.ShowPlayerByCls(HeroClass, null);
        var bone = head.tgHead!.Node.Parent!; // the point is a bare node on it
        new Node("Skin", stage.mPlayerObj!.mModel!.Node).Add<SkinRenderer>().Bones = [bone];
        stage.Node.Send("OnShowPlayer");
        // The row turns the figure to 90, and a drag over a quarter of the screen's width takes 90
        // off. The 0 lasts until the node is enabled again.
        stage.OnRoleDrag(new(Draw.Width / 4f, 0));
        Assert.Equal((0f, 0f), (stage.fRotation, MathF.Round(stage.mPlayerObj!.Node.LocalEuler.Y)));
        for (int i = 0; i < 200; i++)
            engine.Step(Frame);
        Assert.Equal(30, head.fCurHeadRot, 1);
        Assert.Equal(30, bone.Euler.Y, 1);
        stage.Node.Active = false;
        stage.Node.Active = true;
        Assert.Equal(90, stage.fRotation);
    }
}
