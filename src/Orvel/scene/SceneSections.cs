namespace Orvel;

public partial class SceneSections : Component
{
    public List<SceneSectionZone> lstSections = [];
}
