namespace Orvel;

/// <summary>Plays a sheet of pictures on the clock of the effect, from the upper left.</summary>
public sealed class EfTextureFrameAnimation : EfSubTimingBase
{
    // Each picture comes this many seconds late, so that rounding errors in the summed frame times do not make it
    // flicker between two.
    const float Late = 0.01f;

    public int nTextureSplitX = 1;
    public int nTextureSplitY = 1;

    /// <summary>
    /// Whether an animation chooses the picture, through <see cref="nFrameManual"/>, instead of the time.
    /// </summary>
    public bool bManualCtrl;
    public float fSecPerFrame = 0.03f;
    public float fDelaySec;

    /// <summary>Maps the fraction of the playing time that has passed to the fraction of the sheet to show.</summary>
    public Curve cvFrameByTime = new(new(0, 0, 1, 1), new(1, 1, 1, 1));
    public bool bLoop;
    public float nFrameManual;

    public float fUpdateTimeScale = 1;
    Renderer? mRend;
    int _nFrameLastUpdate;

    public float UpdateTimeScale
    {
        get => fUpdateTimeScale;
        set => fUpdateTimeScale = value;
    }

    protected override void OnCreated()
    {
        mRend = Node.Get<Renderer>();
        fTime = 0;
        UpdateMaterial();
    }

    protected override void OnRenewed()
    {
        _nFrameLastUpdate = 0;
        OnCreated();
    }

    public override void TimeForward(float fDeltaTime) => TimeAssign(fTime + fDeltaTime);

    public override void TimeAssign(float fCurTime)
    {
        if (!bManualCtrl)
            fTime = fCurTime;
        UpdateMaterial();
    }

    void UpdateMaterial()
    {
        int count = nTextureSplitX * nTextureSplitY;
        if (!mRend.IsAlive() || fUpdateTimeScale <= 0 || count <= 0)
            return;

        if (bManualCtrl)
        {
            Show((int)MathF.Floor(nFrameManual));
            return;
        }
        float round = fSecPerFrame * count;
        if (round <= 0)
            return;

        float part = (fTime - fDelaySec - Late) / round;
        if (bLoop)
            part %= 1;
        int frame = (int)MathF.Floor(cvFrameByTime.At(part) * count);
        mRend.Active = frame < count && (bLoop || fTime >= fDelaySec);
        if (mRend.Active)
            Show(frame);
    }

    void Show(int frame)
    {
        frame = Math.Max(frame, 0);
        mRend!.Active = true;
        if (frame == _nFrameLastUpdate || mRend.Own is not { } material)
            return;

        _nFrameLastUpdate = frame;
        material.MainScale = new(1f / nTextureSplitX, 1f / nTextureSplitY);
        material.MainOffset = new(
            (float)(frame % nTextureSplitX) / nTextureSplitX,
            (float)(nTextureSplitY - 1 - frame / nTextureSplitX) / nTextureSplitY
        );
    }
}
