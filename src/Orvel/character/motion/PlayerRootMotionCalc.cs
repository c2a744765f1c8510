namespace Orvel;

/// <summary>
/// Moves the character by the root motion of its animation, and keeps the skeleton where the character is.
/// </summary>
public sealed class PlayerRootMotionCalc : Component
{
    public PlayerObj? mPlayer;
    public Node? trSkel;

    /// <summary>Whether the animation moves the character; false while it flies under gravity.</summary>
    public bool bApplyMotion = true;

    /// <summary>Whether the root motion is interpolated between whole frames of the animation.</summary>
    public bool bCalcWithLerp;

    public string sAnmName = "";
    public float fAnmFrame;

    /// <summary>The root motion of the animation <see cref="sAnmName"/> up to the last step.</summary>
    public Vector3 vOldMotionPos;
    public PlayerRootMotionCurveClust? mCurCurveClust;

    public void Init(PlayerObj playerobj, Node? trSkel)
    {
        mPlayer = playerobj;
        this.trSkel = trSkel;
        bApplyMotion = true;
    }

    /// <summary>
    /// Moves the character by the root motion since the last step. The first step of an animation only places the
    /// skeleton.
    /// </summary>
    public void UpdateFrame(string name, float frame)
    {
        if (!mPlayer.IsAlive() || !trSkel.IsAlive())
            return;

        bool started = name != sAnmName;
        sAnmName = name;
        fAnmFrame = frame;
        if (started)
        {
            _UpdateAtAnmStart(name, frame);
            return;
        }
        if (mCurCurveClust is not { } curves)
            return;

        var motion = curves.At(curves.arMo, frame, bCalcWithLerp);
        var way = motion - vOldMotionPos;
        vOldMotionPos = motion;
        if (bApplyMotion)
            mPlayer.AddMove(mPlayer.TransformDir(way) * (trSkel.Parent?.WorldScale.Y ?? 1));
        trSkel.LocalPosition = curves.At(curves.arSk, frame, bCalcWithLerp) - motion;
    }

    public void ForceUpdateAtAnmStart(string name, float frame)
    {
        sAnmName = name;
        fAnmFrame = frame;
        _UpdateAtAnmStart(name, frame);
    }

    void _UpdateAtAnmStart(string name, float frame)
    {
        if (!mPlayer.IsAlive() || !trSkel.IsAlive())
            return;

        mCurCurveClust = PlayerRootMotionConfMgr.Instance.FindByName(name);
        if (mCurCurveClust is not { } curves)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, "Anm CC Not Found:" + name, true);
            return;
        }
        vOldMotionPos = curves.At(curves.arMo, frame, false);
        trSkel.LocalPosition = curves.At(curves.arSk, frame, false) - vOldMotionPos;
    }
}
