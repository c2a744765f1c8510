/*
 * Holds a chapter together with its icon, its event node and its texts, which are plain strings
 * here rather than text widgets.
 */
namespace Orvel;

public partial class UIChapterBtn : Component
{
    public string ltxtNumber = "";
    public string ltxtName = "";
    public string ltxtDesc = "";
    public RawImage? rimIcon;
    public string ltxtLockByLvl = "";
    public string ltxtChapterProgress = "";
    public UILuaNode? nodeEvent;
    public string sEventClick = "";
    public SceneChapterBase? chap;
}
