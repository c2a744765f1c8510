/*
 * Its nested trigger ties an event number and parameter to a call name.
 */
namespace Orvel;

public partial class SceneLogicRun
{

    public partial class SceneLogicEventTrigger
    {
        public int ev;
        public int param;
        public string call = "";
    }
}
