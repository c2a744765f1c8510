namespace Orvel;

/// <summary>How far the stage has come, with a caption.</summary>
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
