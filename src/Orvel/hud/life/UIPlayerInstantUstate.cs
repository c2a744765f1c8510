namespace Orvel;

/// <summary>Short texts that rise from the hero, one after the other.</summary>
public sealed class UIPlayerInstantUstate : Component
{
    public struct UsNode
    {
        public Vector3 vStartPosG;
        public string name;
        public string icon;

        /// <summary>In seconds; below 0 while the line waits for its turn.</summary>
        public float fTime;
        public int sessionid;
    }

    public const float USTATE_INTERVAL = 0.35f;

    public UIList? lstUstate;

    /// <summary>Seconds that a line shows.</summary>
    public float fDuration;

    /// <summary>A line's rise in metres, by the fraction of its time that has passed.</summary>
    public Curve cvY = new(new CurveKey(0, 0), new(1, 1));

    /// <summary>A line's opacity, by the fraction of its time that has passed.</summary>
    public Curve cvAlpha = new(new CurveKey(0, 1), new(1, 0));

    [NotData]
    public readonly List<UsNode> lstNode = [];

    [NotData]
    public readonly List<UIPlayerInstantUstateNode> lstTxt = [];

    [NotData]
    public Camera? mCam;

    [NotData]
    public int sessionid;

    protected override void OnCreated()
    {
        lstUstate.Rows(ClientSettings.nUstateIcon);
        for (int i = 0; i < ClientSettings.nUstateIcon && lstUstate.IsAlive(); i++)
            if (lstUstate.At(i) is UIPlayerInstantUstateNode line)
                lstTxt.Add(line);
        for (int i = 0; i < lstTxt.Count; i++)
            lstTxt[i].Clear();
    }

    bool FindCamera()
    {
        if (!mCam.IsAlive())
            mCam = UIUtils.GetCameraByLayer(Node.Layer);
        return mCam != null;
    }

    public void PlayMsg(string? sText, string? icon, Vector3 wpos)
    {
        if (string.IsNullOrEmpty(sText))
            return;

        float age = lstNode.Count == 0 ? 0 : MathF.Min(0, lstNode[^1].fTime - USTATE_INTERVAL);
        lstNode.Add(
            new()
            {
                name = sText,
                icon = icon ?? "",
                vStartPosG = wpos,
                fTime = age,
                sessionid = sessionid++,
            }
        );
        if (lstNode.Count > ClientSettings.nUstateIcon)
            lstNode.RemoveAt(0);
    }

    public void OnUstateAdded(Ustate us, bool bFreshNew)
    {
        if (us.mPlayer.IsAlive() && FindCamera())
            PlayMsg(us.GetTextFly(), "", us.mPlayer.GetBeHitPos());
    }

    /// <summary>Called once a frame by the HUD: moves the lines on by the frame's time.</summary>
    public void UpdateUstateList()
    {
        if (!FindCamera() || Battle.Cur == null)
            return;

        for (int i = lstNode.Count - 1; i >= 0; i--)
        {
            var line = lstNode[i];
            line.fTime += Clock.Delta;
            lstNode[i] = line;
            if (line.fTime >= fDuration)
                lstNode.RemoveAt(i);
        }
        for (int i = 0; i < lstTxt.Count; i++)
        {
            if (i < lstNode.Count && lstNode[i].fTime >= 0)
                Show(lstTxt[i], lstNode[i]);
            else
                lstTxt[i].Clear();
        }
    }

    void Show(UIPlayerInstantUstateNode view, in UsNode line)
    {
        view.Node.Active = true;
        if (view.nLastSessionID != line.sessionid)
        {
            view.nLastSessionID = line.sessionid;
            view.ShowText(line.name, line.icon);
        }
        float t = line.fTime / fDuration;
        view.UpdatePosAndAlpha(line.vStartPosG with { Y = line.vStartPosG.Y + cvY.At(t) }, cvAlpha.At(t));
    }
}
