namespace Orvel;

/// <summary>Where the middle of a spawn zone is: its own place, or a place in the section that has the focus.</summary>
public enum eSceneSpawnZoneAlignType
{
    default_pos = 0,
    move_section_ratio = 2,
    self_pos_offset = 3,
    self_pos_face_offset = 4,
}
