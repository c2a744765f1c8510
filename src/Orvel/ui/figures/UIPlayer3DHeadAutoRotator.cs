namespace Orvel;

/// <summary>Turns the head of a shown character a little towards the viewer as its body turns.</summary>
public sealed class UIPlayer3DHeadAutoRotator : Component
{
    /// <summary>How far the head turns at each rotation of the body, both in degrees.</summary>
    public Curve cvHeadRotByPlayerRot = new();
    public float fTurnDampRate = 2;

    /// <summary>If null, the <see cref="UIPlayer3D"/> on the same node is used.</summary>
    public UIPlayer3D? p3d;

    [NotData]
    public PlayerObjForGUI? mPlayerObj;

    [NotData]
    public ModelTagPoint? tgHead;

    [NotData]
    public float fCurHeadRot;

    /// <summary>
    /// The bone at or above <see cref="tgHead"/>, which may itself be a node that moves no part of the model.
    /// </summary>
    Node? head;

    /// <summary>The head's local rotation as the animation has set it.</summary>
    Quaternion posed;

    /// <summary>The head's local rotation as this component last set it.</summary>
    Quaternion turned;

    protected override void OnEnabled() => _EnsureTarget();

    public void OnShowPlayer() => _EnsureTarget();

    public void _EnsureTarget()
    {
        p3d ??= Node.Get<UIPlayer3D>();
        if (!p3d.IsAlive())
            return;

        mPlayerObj = p3d.mPlayerObj;
        if (!mPlayerObj.IsAlive() || !mPlayerObj.mModel.IsAlive())
            return;

        tgHead = mPlayerObj.mModel.GetTagPointByName("Head");
        head = BoneOf(tgHead?.Node, mPlayerObj.mModel);
    }

    /// <summary>The nearest bone at or above a point; the point itself if there is none.</summary>
    static Node? BoneOf(Node? point, GameModel model)
    {
        var skins = new List<SkinRenderer>();
        model.Node.AllBelow(skins, inactive: true);
        for (var node = point; node != null; node = node.Parent)
            if (skins.Exists(skin => Array.IndexOf(skin.Bones, node) >= 0))
                return node;
        return point;
    }

    protected override void OnLateStep()
    {
        if (!p3d.IsAlive() || !head.IsAlive())
            return;

        fCurHeadRot = Num.Lerp(fCurHeadRot, cvHeadRotByPlayerRot.At(p3d.fRotation), Clock.Delta * fTurnDampRate);
        // A clip that does not animate the head leaves the last turn in place. That is undone first, as turns would add
        // up.
        if (head.LocalRotation == turned)
            head.LocalRotation = posed;
        posed = head.LocalRotation;
        head.TurnBy(new(0, fCurHeadRot, 0), world: true);
        turned = head.LocalRotation;
    }
}
