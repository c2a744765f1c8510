namespace Orvel;

/// <summary>Keeps a piece of a model at a point, turned by a rule of its own.</summary>
public sealed class EfBind : Component
{
    /// <summary>Not turned at all; to the camera; to a point, upright in the picture or in the world; not even moved.</summary>
    public enum eBindMode
    {
        lock_rotate,
        billboard,
        y_axis_cam,
        look_yup,
        none,
    }

    public Node? trBindPos;
    public Node? trLook;
    public eBindMode eMode = eBindMode.y_axis_cam;
    Camera? mCachedCam;

    Camera? Eye => mCachedCam.IsAlive() ? mCachedCam : mCachedCam = UIUtils.GetCameraByLayer(Node.Layer);

    protected override void OnLateStep()
    {
        bool looks = eMode is eBindMode.y_axis_cam or eBindMode.look_yup;
        if (eMode == eBindMode.none || (looks && !trLook.IsAlive()))
            return;

        if (trBindPos.IsAlive())
            Node.Position = trBindPos.Position;
        if (eMode == eBindMode.lock_rotate)
            Node.Rotation = Quaternion.Identity;
        else if (eMode == eBindMode.look_yup)
            Node.LookAt(trLook!.Position);
        else if (Eye is not { } eye)
            return;
        else if (eMode == eBindMode.billboard)
            Node.LookAt(eye.Node.Position);
        else
            Node.LookAt(trLook!.Position, eye.Node.Forward);
    }
}
