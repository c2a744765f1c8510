namespace Orvel;

/// <summary>
/// Provides positions around its middle, such as for NPCs that enter the battle. <see cref="eGenPosType"/> sets their
/// pattern.
/// </summary>
public sealed class SceneSpawnZone : SceneZone
{
    public eSceneSpawnZoneAlignType eAlignType;
    public eSceneSpawnZoneGenPosType eGenPosType;

    /// <summary>
    /// Where the middle of the zone lies in the focused section during a battle, in percent of the section's width.
    /// <see cref="eSceneSpawnZoneAlignType.default_pos"/> ignores this value.
    /// </summary>
    public float fX = 1;

    /// <summary>Like <see cref="fX"/>, in percent of the section's depth.</summary>
    public float fZ = 1;

    public int nGridXCount = 2;
    public int nGridZCount = 2;
    public int nRingSegments = 4;
    public int nSectionIndex_ForEditor;

    /// <summary>How many positions <see cref="GenerateSpawnPos"/> has returned.</summary>
    public int nCurSpawnCount { get; private set; }

    /// <summary>
    /// Skips the base's checks: that of the rotation, which spawn positions ignore, and that of negative sizes.
    /// </summary>
    protected override void OnCreated() => nCurSpawnCount = 0;

    /// <summary>Returns the next position of the zone's pattern.</summary>
    public Vector3 GenerateSpawnPos() => _GenerateSpawnPosByIndex(nCurSpawnCount++);

    public Vector3 _GenerateSpawnPosByIndex(int index)
    {
        var at = _CalcCenterPos();
        switch (eGenPosType)
        {
            case eSceneSpawnZoneGenPosType.random:
                at.X += Rng.Range(-fRegionExtendX, fRegionExtendX);
                at.Z += Rng.Range(-fRegionExtendZ, fRegionExtendZ);
                break;
            case eSceneSpawnZoneGenPosType.grid:
                nGridXCount = Math.Max(nGridXCount, 1);
                nGridZCount = Math.Max(nGridZCount, 1);
                at.X += Along(index % nGridXCount, nGridXCount, fRegionExtendX);
                at.Z += Along(index / nGridXCount % nGridZCount, nGridZCount, fRegionExtendZ);
                break;
            case eSceneSpawnZoneGenPosType.ring:
                nRingSegments = Math.Max(nRingSegments, 2);
                var (sin, cos) = MathF.SinCos(2 * index * MathF.PI / nRingSegments);
                at += new Vector3(cos * fRegionExtendX, 0, sin * fRegionExtendZ);
                break;
        }
        return at;
    }

    static float Along(int place, int count, float extent) =>
        count > 1 ? place * (2 * extent / (count - 1)) - extent : 0;

    public Vector3 _CalcCenterPos()
    {
        if (eAlignType == eSceneSpawnZoneAlignType.default_pos)
            return GetPos();
        if (Battle.Cur is { mGameScene: not null } battle)
        {
            string relativeTo = eAlignType switch
            {
                eSceneSpawnZoneAlignType.self_pos_offset => "s_pos",
                eSceneSpawnZoneAlignType.self_pos_face_offset => "f_pos",
                _ => "",
            };
            return battle.GetSpawnPoint(relativeTo, fX, fZ);
        }

        // Outside a battle, as in a stage editor, nSectionIndex_ForEditor says which section has the focus.
        var sections = Node.Above<BLLContainer>()?.Node.Below<SceneSections>();
        if (sections?.At(nSectionIndex_ForEditor)?.GetRect() is not { } area)
            return GetPos();
        return eAlignType == eSceneSpawnZoneAlignType.move_section_ratio
            ? new(Num.LerpFree(area.X, area.Right, fX / 100), 0, Num.LerpFree(area.Y, area.Top, fZ / 100))
            : new(area.Center.X + fX, 0, area.Center.Y + fZ);
    }
}
