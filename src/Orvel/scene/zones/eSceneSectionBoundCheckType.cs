namespace Orvel;

/// <summary>Which sections an entity may stand in. The client ignores this.</summary>
public enum eSceneSectionBoundCheckType
{
    no_restrict,
    only_current,
    all_sections,
}
