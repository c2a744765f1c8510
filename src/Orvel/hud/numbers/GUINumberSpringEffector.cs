namespace Orvel;

/// <summary>One number on its way through the world, drawn where the battle's camera sees it.</summary>
public sealed class GUINumberSpringEffector : Component
{
    public interface EffectDoneListener
    {
        void onEffectDone(GUINumberSpringEffector number);
    }

    /// <summary>The motion curves are speeds per frame of this length.</summary>
    const float CurveFrame = 0.033f;

    /// <summary>The fraction of the remaining way that each step of a push covers.</summary>
    const float PushApproach = 0.3f;
    const int PushSteps = 10;

    public UINumberTexture? m_num;
    public Image? imBG;
    public float m_fLifeTime = 1;

    [NotData]
    public Vector3 vWorldPos;

    [NotData]
    public Vector3 m_spawnOffset;

    [NotData]
    public float m_globalNumberSizeAdjust = 1;

    [NotData]
    public BattleNumDisplay? m_DisplayConf;

    /// <summary>Numbers of one group push each other.</summary>
    [NotData]
    public int nGroup;

    [NotData]
    public EaseOutFloat? smvPush;

    [NotData]
    public float mTimeEllaps;

    [NotData]
    public EffectDoneListener? m_listener;

    [NotData]
    public Vector3 vNumOriPos;

    [NotData]
    public Vector3 vBGPicOriPos;

    bool isPushed;
    long shown = -1;

    protected override void OnCreated()
    {
        if (m_num.IsAlive())
            vNumOriPos = m_num.Node.LocalPosition;
        if (imBG.IsAlive())
            vBGPicOriPos = imBG.Node.LocalPosition;
    }

    public void DoInit(EffectDoneListener listener, Vector3 numberWorldSpawnOffset, Vector2 vRamdonSpawnRange)
    {
        m_listener = listener;
        m_spawnOffset = new(
            numberWorldSpawnOffset.X + Rng.Range(-vRamdonSpawnRange.X, vRamdonSpawnRange.X),
            numberWorldSpawnOffset.Y + Rng.Range(-vRamdonSpawnRange.Y, vRamdonSpawnRange.Y),
            0
        );
        mTimeEllaps = 0;
        isPushed = false;
        if (m_num.IsAlive())
            m_num.Node.LocalPosition = vNumOriPos;
        if (imBG.IsAlive())
            imBG.Node.LocalPosition = vBGPicOriPos;
    }

    public void ShowNumber(long number)
    {
        if (!m_num.IsAlive() || number == shown)
            return;

        shown = number;
        m_num.text = UIUtils.FormatNumWithKMB(number);
    }

    protected override void OnStep()
    {
        if (!m_DisplayConf.IsAlive())
            return;

        mTimeEllaps += Clock.Delta;
        DoUpdateFlight();
        if (m_listener != null && mTimeEllaps > m_fLifeTime)
            m_listener.onEffectDone(this);
    }

    /// <summary>Moves the number by the time of one frame. A second call in the same frame moves it again.</summary>
    public void DoUpdateFlight()
    {
        if (!m_DisplayConf.IsAlive())
            return;

        var motion = m_DisplayConf;
        float k = Clock.Delta / CurveFrame;
        vWorldPos.X += k * motion.m_springEffectorOffsetX.At(mTimeEllaps);
        vWorldPos.Y += k * motion.m_springEffectorOffsetY.At(mTimeEllaps) + PushStep();
        Node.StandOver(vWorldPos + m_spawnOffset);
        Node.LocalScale = new(motion.m_springEffectorScale.At(mTimeEllaps) * m_globalNumberSizeAdjust);
        var color = motion.m_BaseColor with { A = motion.m_springEffectorAlpha.At(mTimeEllaps) };
        m_num.Tint(color);
        imBG.Tint(color);
    }

    float PushStep()
    {
        if (!isPushed)
            return 0;

        float before = smvPush!.fCur;
        isPushed = smvPush.DoUpdate(Clock.Delta);
        return smvPush.fCur - before;
    }

    /// <summary>Lifts the number by this many metres, easing out, on top of what is left of an earlier push.</summary>
    public void DoPush(float pushy)
    {
        smvPush ??= new();
        float rest = PushLeft;
        smvPush.StartFresh(0);
        smvPush.SetApproachFactor(PushApproach);
        smvPush.Animate(rest + pushy, PushSteps);
        isPushed = true;
    }

    /// <summary>Metres that are left of the last push.</summary>
    internal float PushLeft => isPushed ? smvPush!.fDest - smvPush.fCur : 0;
}
