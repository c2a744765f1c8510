namespace Orvel;

/// <summary>One kind of flying number: how it moves, and a pool of number objects that never grows.</summary>
public sealed class BattleNumDisplay : Component, GUINumberSpringEffector.EffectDoneListener
{
    /// <summary>The offset of a number's start from the point that was hit.</summary>
    public Vector2 m_SpringNumberPosOffset;
    public float m_SpringNumberSize = 1;

    /// <summary>A further offset for drawing. It does not affect which numbers push each other up.</summary>
    public Vector2 m_SpringNumberWorldSpawnOffset;

    /// <summary>Half the width and height of the area from which a further random offset is picked.</summary>
    public Vector2 m_SpringRamdonSpawnRange = new(0.2f);

    /// <summary>The sideways speed by age, in metres per 1/30 s.</summary>
    public Curve m_springEffectorOffsetX = new(new CurveKey(0, 0), new(3, 40));

    /// <summary>The upward speed by age, in metres per 1/30 s.</summary>
    public Curve m_springEffectorOffsetY = new(new CurveKey(0, 0), new(3, 40));

    /// <summary>The scale by age.</summary>
    public Curve m_springEffectorScale = new(new CurveKey(0, 0), new(0.25f, 1));

    /// <summary>The opacity by age.</summary>
    public Curve m_springEffectorAlpha = new(new CurveKey(1, 1), new(3, 0));
    public Color m_BaseColor = Color.White;
    public Node? m_resNumber;
    public int m_nMaxCount = 25;
    public Node? m_NumberRoot;

    /// <summary>Whether numbers that come quickly one after the other push the older ones up.</summary>
    public bool bEnablePushUp;

    /// <summary>Metres by which each new number lifts the older ones.</summary>
    public float fPushUpDist;

    /// <summary>After this many seconds without a new number, the older ones are no longer pushed.</summary>
    public float fPushUpIntervalMax;

    /// <summary>Metres to either side within which older ones are lifted.</summary>
    public float fPushUpRangeX = 1;

    /// <summary>Older numbers are lifted only if they are at least this many metres above the new one.</summary>
    public float fPushUpRangeYMin;

    /// <summary>The numbers in flight, oldest first.</summary>
    [NotData]
    public readonly List<GUINumberSpringEffector> lstSpringNumbers = [];

    /// <summary>The idle numbers.</summary>
    [NotData]
    public readonly List<GUINumberSpringEffector> lstRecycled = [];

    [NotData]
    public float fLastSpawnTime;

    [NotData]
    public int nSpawnGroupAutoGen;

    /// <summary>Seconds until the last of the curves ends.</summary>
    public float fDuration { get; private set; }

    protected override void OnCreated()
    {
        if (m_resNumber.IsAlive())
            m_resNumber.Active = false;
        else
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, "Can not find the number resource");
    }

    protected override void OnFirstStep()
    {
        Curve[] curves =
        [
            m_springEffectorOffsetX,
            m_springEffectorOffsetY,
            m_springEffectorScale,
            m_springEffectorAlpha,
        ];
        foreach (var curve in curves)
        {
            GameUtils.GetCurveTimeBound(curve, out _, out float end);
            fDuration = MathF.Max(fDuration, end);
        }
        for (int i = 0; i < m_nMaxCount && m_resNumber.IsAlive(); i++)
        {
            var made = Node.Spawn(m_resNumber, m_NumberRoot ?? Node);
            if (made?.Get<GUINumberSpringEffector>() is not { } number)
                return;

            made.LocalPosition = Vector3.Zero;
            made.LocalScale = new(m_SpringNumberSize);
            number.m_DisplayConf = this;
            number.m_globalNumberSizeAdjust = m_SpringNumberSize;
            lstRecycled.Add(number);
        }
    }

    public void AddGUINumberSpring(PlayerHitResult HitResult)
    {
        if (Start(HitResult.fDamage + HitResult.fDamageExtra) is not { } number)
            return;

        var at = StartOf(HitResult.vHitPos);
        MakeRoomAt(HitResult.vHitPos);
        Fly(number, at);
    }

    public void AddGUINumberSpringSimple(float fDam, Vector3 vPos)
    {
        if (Start(fDam) is { } number)
            Fly(number, StartOf(vPos));
    }

    Vector3 StartOf(Vector3 hitPos) => hitPos + new Vector3(m_SpringNumberPosOffset, 0);

    GUINumberSpringEffector? Start(float figure)
    {
        if (_SpawnGUINumberFromRecycle() is not { } number)
            return null;

        number.DoInit(this, new(m_SpringNumberWorldSpawnOffset, 0), m_SpringRamdonSpawnRange);
        number.ShowNumber((long)MathF.Round(figure));
        return number;
    }

    /// <summary>Takes an idle number, or the oldest one in flight if none is idle.</summary>
    GUINumberSpringEffector? _SpawnGUINumberFromRecycle()
    {
        var from = lstRecycled.Count > 0 ? lstRecycled : lstSpringNumbers;
        if (from.Count == 0)
            return null;

        var number = from[0];
        from.RemoveAt(0);
        number.Node.Active = true;
        return number;
    }

    /// <summary>
    /// Pushes the numbers of the current group out of the way of a new one; after a pause a new group begins.
    /// </summary>
    internal void MakeRoomAt(Vector3 hitPos)
    {
        if (!bEnablePushUp)
            return;

        if (Clock.Now - fLastSpawnTime >= fPushUpIntervalMax)
            nSpawnGroupAutoGen++;
        fLastSpawnTime = Clock.Now;

        var start = StartOf(hitPos);
        foreach (var older in lstSpringNumbers)
        {
            var offset = older.vWorldPos - start;
            bool isInTheWay = MathF.Abs(offset.X) <= fPushUpRangeX && offset.Y + older.PushLeft >= fPushUpRangeYMin;
            if (older.nGroup == nSpawnGroupAutoGen && isInTheWay)
                older.DoPush(fPushUpDist);
        }
    }

    /// <summary>Starts the flight of a number, and puts it in its position at once.</summary>
    void Fly(GUINumberSpringEffector number, Vector3 at)
    {
        number.nGroup = nSpawnGroupAutoGen;
        number.vWorldPos = at;
        number.DoUpdateFlight();
        lstSpringNumbers.Add(number);
    }

    public void onEffectDone(GUINumberSpringEffector number)
    {
        number.Node.Active = false;
        if (lstSpringNumbers.Remove(number))
            lstRecycled.Add(number);
    }
}
