/*
 * Selects a binding mode; unless set, it is lock_rotate, the first value.
 */
namespace Orvel;

public partial class EfBind : Component
{
    public enum eBindMode { lock_rotate, billboard, y_axis_cam, look_yup, none }

    public eBindMode eMode;
}
