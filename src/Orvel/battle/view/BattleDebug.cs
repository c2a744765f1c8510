namespace Orvel;

/// <summary>Switches and drawings for developers.</summary>
public static class BattleDebug
{
    const float FullTurn = 6.2831855f;
    const int StepsPerRadius = 10;

    public struct DebugBoxQ
    {
        public Vector3 vCenter;
        public Vector3 vExtend;
        public int nType;
    }

    /// <summary>If not 0, the queued boxes and the force fields are drawn.</summary>
    public static int nShowDebug;

    /// <summary>
    /// If true, a character's <see cref="PlayerEffectMgr"/> starts no effects, such as those of acts.
    /// </summary>
    public static bool bHideActEff;

    /// <summary>Whether hits start without their effects.</summary>
    public static bool bHideHitEff;
    public static readonly List<DebugBoxQ> lstQ = [];

    static readonly Color boxColor = new(1, 1, 0.2f);

    static BattleDebug() =>
        StaticState.Register(() =>
        {
            nShowDebug = 0;
            bHideActEff = false;
            bHideHitEff = false;
            lstQ.Clear();
        });

    /// <summary>Clears the queued boxes, which otherwise stay from frame to frame.</summary>
    public static void BeginFrame() => lstQ.Clear();

    public static void QueueDebugBox(Vector3 vMin, Vector3 vMax, int nType) =>
        lstQ.Add(
            new()
            {
                vCenter = (vMin + vMax) / 2,
                vExtend = (vMax - vMin) / 2,
                nType = nType,
            }
        );

    /// <summary>Does nothing; kept for scripts. Use <see cref="QueueDebugBox"/>.</summary>
    public static void DrawBoxInSceneView(Vector3 vMin, Vector3 vMax, int nType) { }

    public static void DrawGizmos()
    {
        if (Battle.Cur is not { } fight || nShowDebug == 0)
            return;

        fight.mForceFieldMgr?.DrawDebugBox();
        foreach (var box in lstQ)
            DrawBox(box.vCenter, box.vExtend, Matrix4x4.Identity, boxColor);
    }

    /// <summary>
    /// Draws the edges of a box whose centre and half size are in the local space of <paramref name="place"/>.
    /// </summary>
    internal static void DrawBox(Vector3 center, Vector3 half, Matrix4x4 place, Color color)
    {
        for (int corner = 0; corner < 8; corner++)
        for (int axis = 1; axis < 8; axis <<= 1)
            if ((corner & axis) == 0)
                DebugLines.Draw(Corner(corner), Corner(corner | axis), color);

        Vector3 Corner(int bits) =>
            Vector3.Transform(
                center + half * new Vector3((bits & 1) * 2 - 1, (bits & 2) - 1, (bits & 4) / 2 - 1),
                place
            );
    }

    public static void DrawCircleXZ(Vector3 vpos, float radius)
    {
        var start = vpos + new Vector3(radius, 0, 0);
        float step = FullTurn / MathF.Floor(MathF.Abs(radius) * StepsPerRadius);
        var last = start;
        for (float angle = step; angle < FullTurn; angle += step)
        {
            var next = vpos + new Vector3(radius * MathF.Cos(angle), 0, radius * MathF.Sin(angle));
            DebugLines.Draw(next, last, Color.White);
            last = next;
        }
        DebugLines.Draw(start, last, Color.White);
    }

    public static void DrawCylinder(Vector3 pos, float rad, float halfheight)
    {
        var up = new Vector3(0, halfheight, 0);
        DrawCircleXZ(pos + up, rad);
        DrawCircleXZ(pos - up, rad);
        foreach (var side in (ReadOnlySpan<Vector3>)[new(-rad, 0, 0), new(rad, 0, 0), new(0, 0, -rad), new(0, 0, rad)])
            DebugLines.Draw(pos + side + up, pos + side - up, Color.White);
    }
}
