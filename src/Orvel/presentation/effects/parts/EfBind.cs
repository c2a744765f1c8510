namespace Orvel;

/// <summary>Keeps its node at the position of another one, and turns it as <see cref="eMode"/> says.</summary>
public sealed class EfBind : Component
{
    /// <summary>How the node is turned.</summary>
    public enum eBindMode
    {
        /// <summary>Aligned with the world's axes.</summary>
        lock_rotate,

        /// <summary>Faces the camera.</summary>
        billboard,

        /// <summary>Looks at <see cref="trLook"/>, with its up along the camera's view.</summary>
        y_axis_cam,

        /// <summary>Looks at <see cref="trLook"/>, upright in the world.</summary>
        look_yup,

        /// <summary>Left as it is, neither turned nor moved.</summary>
        none,
    }

    public Node? trBindPos;
    public Node? trLook;
    public eBindMode eMode = eBindMode.y_axis_cam;
    Camera? mCachedCam;

    protected override void OnRenewed() => mCachedCam = null;

    protected override void OnLateStep()
    {
        bool looks = eMode is eBindMode.y_axis_cam or eBindMode.look_yup;
        if (eMode == eBindMode.none || (looks && !trLook.IsAlive()))
            return;

        if (trBindPos.IsAlive())
            Node.Position = trBindPos.Position;
        switch (eMode)
        {
            case eBindMode.lock_rotate:
                Node.Rotation = Quaternion.Identity;
                break;
            case eBindMode.look_yup:
                Node.LookAt(trLook!.Position);
                break;
            case eBindMode.billboard when FindCamera() is { } eye:
                Node.LookAt(eye.Node.Position);
                break;
            case eBindMode.y_axis_cam when FindCamera() is { } eye:
                Node.LookAt(trLook!.Position, eye.Node.Forward);
                break;
        }
    }

    Camera? FindCamera()
    {
        if (!mCachedCam.IsAlive())
            mCachedCam = UIUtils.GetCameraByLayer(Node.Layer);
        return mCachedCam;
    }
}
