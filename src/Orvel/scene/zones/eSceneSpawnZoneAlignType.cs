namespace Orvel;

/// <summary>Where the middle of a spawn zone is: at its node, or at a point of the focused section.</summary>
public enum eSceneSpawnZoneAlignType
{
    default_pos = 0,
    move_section_ratio = 2,
    self_pos_offset = 3,
    self_pos_face_offset = 4,
}
