namespace Orvel;

public partial class UIAutoUpdate
{
    public UITextLocalize? ltxtCurInfo;
    public UILuaNode? nodeMain;
    public UITextLocalize? ltxtProg;
    public List<string> arProgFormat = [];
    public string mTextBeforeTranslation = "";
}
