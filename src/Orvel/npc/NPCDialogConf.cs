namespace Orvel;

public partial class NPCDialogConf
{
    public int idx;
    public int npcidx;
    public float prob;
    public int bgtype;
    public string text = "";
    public float texttime;
    public string audio = "";
    public float audiov;
    public float audiop;
    public int audioch;
}
