namespace Orvel;

/// <summary>Turns the head of a shown character a little towards the viewer as its body turns.</summary>
public sealed class UIPlayer3DHeadAutoRotator : Component
{
    /// <summary>The head's own turn, by that of the body.</summary>
    public Curve cvHeadRotByPlayerRot = new();
    public float fTurnDampRate = 2;

    /// <summary>Without one it is the one beside it.</summary>
    public UIPlayer3D? p3d;

    [NotData]
    public PlayerObjForGUI? mPlayerObj;

    [NotData]
    public ModelTagPoint? tgHead;

    [NotData]
    public float fCurHeadRot;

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
        if (mPlayerObj.IsAlive() && mPlayerObj.mModel.IsAlive())
            tgHead = mPlayerObj.mModel.GetTagPointByName("Head");
    }

    protected override void OnLateStep()
    {
        if (!p3d.IsAlive() || !tgHead.IsAlive())
            return;

        fCurHeadRot = Num.Lerp(fCurHeadRot, cvHeadRotByPlayerRot.At(p3d.fRotation), Clock.Delta * fTurnDampRate);
        var head = tgHead.Node;
        // A clip that leaves the head alone does not pose it anew, and turns must not add up.
        if (head.LocalRotation == turned)
            head.LocalRotation = posed;
        posed = head.LocalRotation;
        head.TurnBy(new(0, fCurHeadRot, 0), world: true);
        turned = head.LocalRotation;
    }
}
