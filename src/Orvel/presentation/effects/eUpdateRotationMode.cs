namespace Orvel;

/// <summary>How an <see cref="EfAct"/> is turned: with its character, with its tag point, or as it began.</summary>
public enum eUpdateRotationMode
{
    def = 0,
    pl_face_follow = 1,
    tag_point = 2,
    tag_point_as_parent = 3,
    fix_global_rot = 4,
}
