namespace Orvel;

/// <summary>The walkable sections of a stage: the direct children of this node when it is created.</summary>
public sealed class SceneSections : Component
{
    public List<SceneSectionZone> lstSections { get; } = [];

    public int Count => lstSections.Count;

    public SceneSectionZone? At(int iIdx) => (uint)iIdx < (uint)lstSections.Count ? lstSections[iIdx] : null;

    protected override void OnCreated() => _InitSections();

    public void _InitSections()
    {
        lstSections.Clear();
        for (int i = 0; i < Node.ChildCount; i++)
            if (Node.Child(i).Get<SceneSectionZone>() is { } section)
                lstSections.Add(section);
    }

    /// <summary>
    /// The index of a section that holds the circle; -1 if none does. A polygon must hold the whole circle, any other
    /// section only its centre. If several sections fit, <paramref name="nLastHint"/> is preferred.
    /// </summary>
    public int FindSectionByPosRadius(float x, float z, float radius, int nLastHint)
    {
        if (At(nLastHint)?.CheckCircleInZone2D(x, z, radius) == true)
            return nLastHint;

        for (int i = 0; i < lstSections.Count; i++)
            if (lstSections[i].CheckCircleInZone2D(x, z, radius))
                return i;
        return -1;
    }
}
