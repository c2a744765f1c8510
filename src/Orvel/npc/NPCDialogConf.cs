namespace Orvel;

public partial class NPCDialogConf
{
    static NPCDialogConf? _inst;

    static NPCDialogConf() => StaticState.Register(() => _inst = null);

    public static NPCDialogConf Instance => _inst ??= new();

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
