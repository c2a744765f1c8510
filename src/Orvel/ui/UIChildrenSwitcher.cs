namespace Orvel;

public partial class UIChildrenSwitcher : Component
{
    public int MAX_STATE = 8;
    public List<UIChildrenSwitcher.ChildState> lstSt = [];
    public int nMaxStates = 2;
    public bool bProcOnCheck = true;
    public bool bSetStateOnlyDifferentWithLastState;
    public Animator? antState;
    public string sDesc = "";
    public int nLastState = -1;

    public partial class ChildState
    {
        public string path = "";
        public int attrtype;
        public int state_bits = 2147483647;
        public Node? trChildCache;
    }
}
