namespace Orvel;

// The operations that a line of a dialog can name.
public partial class UINPCDialog
{
    const float DefaultMoveSeconds = 0.1f;
    const float DefaultShakeSeconds = 0.5f;

    /// <summary>A line with its parameters split up. Missing parameters read as "", 0 or the given default.</summary>
    readonly struct Params(NPCDialogChainScriptLine line)
    {
        readonly string[] all = line.sParam.Split(',', ';');

        public NPCDialogChainScriptLine Line => line;
        public int Count => all.Length;
        public string this[int i] => i < all.Length ? all[i] : "";

        public int Int(int i) => GameUtils.String2Int(this[i]);

        public float Float(int i, float missing = 0) => i < all.Length ? GameUtils.String2Float(all[i]) : missing;
    }

    /// <summary>What an operation does, and whether it hides the text panel first.</summary>
    readonly record struct Operation(Action<UINPCDialog, Params> Run, bool HidesTexts);

    /// <summary>The operations by name. An unknown one does nothing, like "Wait".</summary>
    static readonly Dictionary<string, Operation> operations = new()
    {
        // Texts and choices.
        ["RoleTalk"] = KeepingTexts((form, p) => form._RoleTalk(p)),
        ["UserTalk"] = KeepingTexts((form, p) => form._UserTalk(p)),
        ["SideFaceTalk"] = KeepingTexts((form, p) => form._SideFaceTalk(p)),
        ["Text"] = KeepingTexts((form, p) => form._Narrate(p)),
        ["BgText"] = KeepingTexts((form, p) => form._ShowPlainText(BackPanel, form.ttBgContent, p.Line)),
        ["MidTextShow"] = KeepingTexts((form, p) => form._ShowPlainText(MiddlePanel, form.ttMidContent, p.Line)),
        ["MidTextHide"] = HidingTexts((form, _) => form.Focus("")),
        ["Choice"] = KeepingTexts((form, p) => form._ShowChoices(p)),

        // Figures, painted people and the face at the side.
        ["RoleCreate"] = HidingTexts((form, p) => form._CreateRole(p[0], cls: p.Int(1), position: p.Int(2))),
        ["RoleMove"] = HidingTexts((form, p) => _Move(form._FindRole(p[0]), form.uilstPlayerPos, p)),
        ["RoleAct"] = HidingTexts((form, p) => form._ActRole(p[0], act: p.Int(1))),
        ["RoleDelete"] = HidingTexts((form, p) => form._DeleteRole(p[0])),
        ["RoleTexCreate"] = HidingTexts((form, p) => form._CreatePicture(p[0], texture: p[1], position: p.Int(2))),
        ["RoleTexMove"] = HidingTexts((form, p) => _Move(form._FindPicture(p[0]), form.uilstPlayerTexPos, p)),
        ["RoleTexChange"] = HidingTexts(
            (form, p) => UIUtils.SetTexture(form._FindPicture(p[0])?.Node.Below<RawImage>(), p[1])
        ),
        ["RoleTexDelete"] = HidingTexts((form, p) => _Remove(form._FindPicture(p[0]), form.uilstPlayerTex)),
        ["SideFaceCreate"] = HidingTexts((form, p) => form._CreateSideFace(p[0], texture: p[1])),
        ["SideFaceDelete"] = KeepingTexts((form, _) => form._DeleteSideFace()),

        // The background.
        ["BG"] = HidingTexts((form, p) => form._ChangeBG(p)),
        ["BGEffect"] = HidingTexts((form, p) => form._PlayBGEffect(p[0])),
        ["BGShake"] = HidingTexts((form, p) => form._ShakeBG(p)),
        ["BGBlackIn"] = HidingTexts((form, _) => form.antOverlayBlack.PlayState("Show")),
        ["BGBlackOut"] = KeepingTexts((form, _) => form.antOverlayBlack.PlayState("Hide")),
        ["BGAlphaOut"] = KeepingTexts((form, p) => form._FadeBG(Faint, seconds: p.Float(0))),
        ["BGAlphaIn"] = KeepingTexts((form, p) => form._FadeBG(1, seconds: p.Float(0))),
        ["BGScale"] = KeepingTexts((form, p) => form._ScaleBG(p.Float(0), seconds: p.Float(1))),
        ["BGMove"] = KeepingTexts((form, p) => form._MoveBG(p)),
        ["AnmBG"] = KeepingTexts((form, p) => form._SetAnmBG(p.Line.sParam)),
        ["AnmBGAnm"] = KeepingTexts((form, p) => form._PlayAnmBG(p.Line.sParam)),

        // The picture in the middle.
        ["CGShow"] = KeepingTexts((form, p) => form._ShowCenter(p)),
        ["CGHide"] = KeepingTexts((form, _) => form._HideCenter()),
        ["CGMove"] = KeepingTexts((form, p) => form._MoveCenter(p)),

        // Music, sounds and films.
        ["Music"] = KeepingTexts((form, p) => form._PlayMusic(p)),
        ["MusicFade"] = KeepingTexts((form, p) => form._FadeMusic(p)),
        ["Audio"] = KeepingTexts((_, p) => _PlaySound(p)),
        ["PlayVideo"] = HidingTexts((form, p) => form._PlayVideo(p.Line.sParam)),

        // These only wait for the line's time.
        ["Wait"] = KeepingTexts((_, _) => { }),
        ["FGEffect"] = KeepingTexts((_, _) => { }),
    };

    /// <summary>Whether there is an operation of that name. The packer reports lines that name any other.</summary>
    public static bool IsOperation(string op) => operations.ContainsKey(op);

    static Operation HidingTexts(Action<UINPCDialog, Params> run) => new(run, HidesTexts: true);

    static Operation KeepingTexts(Action<UINPCDialog, Params> run) => new(run, HidesTexts: false);

    void _DoLine(NPCDialogChainScriptLine line)
    {
        if (!operations.TryGetValue(line.op, out var operation))
            return;

        if (operation.HidesTexts)
            csText.Switch(NoPanel);
        operation.Run(this, new Params(line));
    }
}
