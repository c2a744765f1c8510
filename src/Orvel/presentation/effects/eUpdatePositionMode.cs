namespace Orvel;

/// <summary>
/// Whether an <see cref="EfAct"/> stays where it began, or follows its tag point. <see cref="tag_point"/> and
/// <see cref="tag_point_as_parent"/> leave the position to the <see cref="eUpdateRotationMode"/>.
/// </summary>
public enum eUpdatePositionMode
{
    fixpos = 0,
    keep_follow = 1,
    keep_follow_lock_y = 2,
    tag_point = 3,
    tag_point_as_parent = 4,
    fixpos_ground = 5,
}
