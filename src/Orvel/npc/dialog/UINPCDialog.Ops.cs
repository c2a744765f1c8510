namespace Orvel;

// The vocabulary of the dialogs' lines.
public partial class UINPCDialog
{
    /// <summary>The parameters of a line. Those that are missing read as empty and as 0.</summary>
    readonly struct Params(string text)
    {
        readonly string[] all = text.Split(',', ';');

        public int Count => all.Length;
        public string this[int i] => i < all.Length ? all[i] : "";

        public int Int(int i) => GameUtils.String2Int(this[i]);

        public float Float(int i, float missing = 0) => i < all.Length ? GameUtils.String2Float(all[i]) : missing;
    }

    /// <summary>Does what the line says; an unknown word only takes its time. False when the story goes on at once.</summary>
    bool _DoLine(NPCDialogChainScriptLine line)
    {
        var p = new Params(line.sParam);
        switch (line.op)
        {
            case "RoleTalk":
                _RoleTalk(line, p);
                return true;
            case "UserTalk":
                _UserTalk(line, p);
                return true;
            case "SideFaceTalk":
                _SideFaceTalk(line, p);
                return true;
            case "Text":
                _Narrate(line, p);
                return true;
            case "BgText":
                _ShowPlainText(BackPanel, ttBgContent, line);
                return true;
            case "MidTextShow":
                _ShowPlainText(MiddlePanel, ttMidContent, line);
                return true;
            case "Choice":
                return _ShowChoices(p);

            // These leave the texts as they are.
            case "SideFaceDelete":
                csSideFace.Show(false);
                _Paint(rimSideFace, "");
                return true;
            case "BGBlackOut":
                antOverlayBlack.PlayState("Hide");
                return true;
            case "BGAlphaOut":
                _FadeBG(Faint, p.Float(0));
                return true;
            case "BGAlphaIn":
                _FadeBG(1, p.Float(0));
                return true;
            case "BGScale":
                _ScaleBG(p.Float(0), p.Float(1));
                return true;
            case "BGMove":
                if (p.Count < 2)
                    _MoveBG(_vOriTexBGLocalPos, 0);
                else
                    _MoveBG(_vOriTexBGLocalPos with { X = p.Float(0), Y = p.Float(1) }, p.Float(2));
                return true;
            case "CGShow":
                _ShowCenter(p);
                return true;
            case "CGHide":
                if (rimCenter.IsAlive())
                    goCenter.Show(false);
                return true;
            case "CGMove":
                _MoveCenter(p);
                return true;
            case "AnmBG":
                _SetAnmBG(line.sParam);
                return true;
            case "AnmBGAnm":
                if (anmbg.IsAlive())
                    anmbg.ant.PlayState(line.sParam);
                return true;
            case "Music":
                _PlayMusic(p);
                return true;
            case "MusicFade":
                _FadeMusic(p);
                return true;
            case "Audio":
                if (p.Count > 1)
                    AudioInterface.PlaySound(p[0], p.Float(1));
                return true;
        }
        if (_DoSilently(line, p))
            csText.Switch(NoPanel);
        return true;
    }

    /// <summary>What takes the texts away. False for anything else.</summary>
    bool _DoSilently(NPCDialogChainScriptLine line, in Params p)
    {
        switch (line.op)
        {
            case "RoleCreate":
                _CreateRole(p[0], p.Int(1), p.Int(2));
                return true;
            case "RoleMove":
                _Place(_FindRole(p[0]), uilstPlayerPos, p.Int(1), p.Float(2, 0.1f));
                return true;
            case "RoleAct":
                if (_FindRole(p[0]) is { } actor)
                    FigureOf(actor)?.SetAction(p.Int(1), 0);
                return true;
            case "RoleDelete":
                csName.Switch(NoName);
                _Remove(_FindRole(p[0]), uilstPlayer3D);
                return true;
            case "RoleTexCreate":
                _CreatePicture(p[0], p[1], p.Int(2));
                return true;
            case "RoleTexMove":
                _Place(_FindPicture(p[0]), uilstPlayerTexPos, p.Int(1), p.Float(2, 0.1f));
                return true;
            case "RoleTexChange":
                _Paint(_FindPicture(p[0])?.Node.Below<RawImage>(), p[1]);
                return true;
            case "RoleTexDelete":
                _Remove(_FindPicture(p[0]), uilstPlayerTex);
                return true;
            case "SideFaceCreate":
                sSideFaceName = p[0];
                csSideFace.Show(true);
                _Paint(rimSideFace, p[1]);
                return true;
            case "MidTextHide":
                Focus("");
                return true;
            case "BG":
                _ChangeBG(p);
                return true;
            case "BGEffect":
                _PlayBGEffect(p[0]);
                return true;
            case "BGShake":
                if (shake.IsAlive())
                    shake.StartShake(new(p.Float(0), p.Float(1)), p.Float(2, 0.5f));
                return true;
            case "BGBlackIn":
                antOverlayBlack.PlayState("Show");
                return true;
            case "PlayVideo":
                _PlayVideo(line.sParam);
                return true;
            default:
                return false;
        }
    }
}
