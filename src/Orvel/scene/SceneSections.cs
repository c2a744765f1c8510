namespace Orvel;

public partial class SceneSections : Component
{
    public List<SceneSectionZone> lstSections = [];

    public int Count => lstSections.Count;
    public SceneSectionZone? At(int iIdx) => (uint)iIdx < (uint)lstSections.Count ? lstSections[iIdx] : null;
    public int FindSectionByPosRadius(float x, float z, float radius, int nLastHint) => -1;
}
