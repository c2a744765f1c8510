namespace Orvel;

public partial class SceneSectionZoneRect : SceneSectionZone
{
}
