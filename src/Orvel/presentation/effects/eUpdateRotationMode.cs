namespace Orvel;

public enum eUpdateRotationMode
{
    def = 0,
    pl_face_follow = 1,
    tag_point = 2,
    tag_point_as_parent = 3,
    fix_global_rot = 4,
}
