namespace Orvel;

public partial class SceneSections : Component
{
    public List<SceneSectionZone> lstSections = [];

    public int Count => lstSections.Count;
    public SceneSectionZone? At(int iIdx) => (uint)iIdx < (uint)lstSections.Count ? lstSections[iIdx] : null;

    /// <summary>The section that holds the circle, the hinted one first; -1 outside of all.</summary>
    public int FindSectionByPosRadius(float x, float z, float radius, int nLastHint)
    {
        if (At(nLastHint)?.CheckCircleInZone2D(x, z, radius) == true) return nLastHint;
        for (int i = 0; i < lstSections.Count; i++)
            if (lstSections[i].CheckCircleInZone2D(x, z, radius)) return i;
        return -1;
    }
}
