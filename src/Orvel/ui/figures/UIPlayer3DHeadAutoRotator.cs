namespace Orvel;

/// <summary>Turns the head of a shown character a little towards the viewer as its body turns.</summary>
public sealed class UIPlayer3DHeadAutoRotator : Component
{
    /// <summary>The turn of the head over the rotation of the body, both in degrees.</summary>
    public Curve cvHeadRotByPlayerRot = new();
    public float fTurnDampRate = 2;

    /// <summary>If null, the one on the same node is used.</summary>
    public UIPlayer3D? p3d;

    [NotData]
    public PlayerObjForGUI? mPlayerObj;

    [NotData]
    public ModelTagPoint? tgHead;

    [NotData]
    public float fCurHeadRot;

    /// <summary>
    /// The bone that carries <see cref="tgHead"/>. That point may be a node to which no part of the model is attached.
    /// </summary>
    Node? head;

    /// <summary>The head as the animation left it.</summary>
    Quaternion posed;

    /// <summary>The head as it was turned here.</summary>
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

    /// <summary>The nearest bone at or above a point; in a model without a skin the point itself.</summary>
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
        // A clip that leaves the head alone does not pose it anew, and turns must not add up.
        if (head.LocalRotation == turned)
            head.LocalRotation = posed;
        posed = head.LocalRotation;
        head.TurnBy(new(0, fCurHeadRot, 0), world: true);
        turned = head.LocalRotation;
    }
}
