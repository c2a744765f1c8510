namespace Orvel;

/// <summary>The encounters of a chapter run.</summary>
public partial class EncounterConfMgr : Singleton<EncounterConfMgr>
{
}
