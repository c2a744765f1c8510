namespace Orvel;

/// <summary>
/// A panel that shows a film, and notifies a node and a script when the film has ended or was skipped.
/// </summary>
public sealed class PlayVideo : Component
{
    /// <summary>Seconds after which a film that is still not ready counts as shown.</summary>
    const float MaxPreparing = 10;

    /// <summary>The film is drawn into this texture, which an image of the panel shows.</summary>
    public RenderTexture? texRenderTarget;
    public Node? btnExit;

    /// <summary>Gets the message <see cref="sEvent"/> when the film has ended.</summary>
    public Node? goEvent;

    /// <summary>Its script gets the event <see cref="sEvent"/> when the film has ended.</summary>
    public UILuaNode? nodeEvent;
    public string sEvent = "";
    public bool bAutoDestroyOnEnd = true;

    [NotData]
    public FunctionParamSet? fps;

    [NotData]
    public bool isEnded;

    [NotData]
    public VideoClip? vclip;

    [NotData]
    public VideoPlayer? vpl;

    [NotData]
    public SoundSource? aus;

    /// <summary>Whether a film has hidden the skip button. The next film that may be skipped shows it again.</summary>
    bool tookSkip;

    /// <summary>Parameters: "res" is the name of the film, and "NoFastForward=1" hides the skip button.</summary>
    public void OnShow(FunctionParamSet fps)
    {
        this.fps = fps;
        isEnded = false;
        string name = fps.GetS("res");
        vclip = VideoResourceMgr.Instance.GetVideo(name);
        if (vclip == null)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, "Video not found:" + name, true);
            ReportEnd();
            return;
        }
        if (texRenderTarget == null)
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"{Node.Name}: no texRenderTarget, video {name} cannot be seen");
        if (fps.SafeI("NoFastForward", 0) == 1)
            TakeSkip();
        else if (tookSkip)
            GiveSkipBack();
        StopRoutines();
        Run(Playing());
    }

    void TakeSkip()
    {
        tookSkip |= btnExit is { Active: true };
        btnExit.Show(false);
    }

    void GiveSkipBack()
    {
        tookSkip = false;
        btnExit.Show(true);
    }

    protected override void OnDisabled() => texRenderTarget?.Release();

    IEnumerator<Wait> Playing()
    {
        vpl = Node.Get<VideoPlayer>() ?? Node.Add<VideoPlayer>();
        aus = Node.Get<SoundSource>() ?? Node.Add<SoundSource>();
        vpl.Clip = vclip;
        vpl.Target = texRenderTarget;
        vpl.Sound = null;
        vpl.Prepare();
        LogMgr.Log(LogMgr.LOG_DEVELOPER, "Preparing Video");
        float begun = Clock.Now;
        while (!vpl.IsPrepared && Clock.Now - begun < MaxPreparing)
            yield return Wait.Frame;
        if (vpl.IsPrepared)
        {
            LogMgr.Log(LogMgr.LOG_DEVELOPER, "Done Preparing Video");
            if (ClientSettings.bMusicOn)
                vpl.Sound = aus;
            vpl.Play();
            LogMgr.Log(LogMgr.LOG_DEVELOPER, "Playing Video");
            while (vpl.IsPlaying)
                yield return Wait.Frame;
        }
        else
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"Video {vclip?.Name} does not get ready");
        LogMgr.Log(LogMgr.LOG_DEVELOPER, "Done Playing Video");
        End();
    }

    public void OnBtnSkip()
    {
        LogMgr.Log(LogMgr.LOG_FUNCTION, "Done Playing Video");
        StopRoutines();
        if (vpl.IsAlive())
            vpl.Halt();
        End();
    }

    void End()
    {
        if (bAutoDestroyOnEnd)
            Engine.Destroy(Node);
        ReportEnd();
    }

    void ReportEnd()
    {
        if (isEnded)
            return;

        LogMgr.Log(LogMgr.LOG_DEBUG, "PlayCGCallback");
        isEnded = true;
        if (string.IsNullOrEmpty(sEvent))
            return;

        if (goEvent.IsAlive())
            goEvent.Send(sEvent, this);
        if (nodeEvent.IsAlive())
            nodeEvent.OnEventWithParam(sEvent, ScriptUtils.GetParams1(this));
    }
}
