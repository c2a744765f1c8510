namespace Orvel;

/// <summary>A bar with a caption that shows how far the stage has come.</summary>
public sealed class UIBattleSceneProg : Component
{
    public UITextLocalize? txtDesc;
    public Image? fsProg;

    public void ShowProg(string name, float prog)
    {
        txtDesc.Write(name);
        fsProg.Fill(prog);
    }
}
