using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Two stories of the sample game in turn, over a stage. The pages turn by themselves every few seconds, and at a
/// click.
/// </summary>
static class DialogScene
{
    const float Patience = 2.2f;

    public static void Build()
    {
        GameTexts.Load();
        UIResLoader.CreateInstance();
        PlayerResMgr.Init();
        LoginLoad.InitBaseBundleRes();
        GameContext.mClient = new Client();
        Node.Spawn(SceneResMgr.Instance.GetSceneRes("kilnyard/kilnyard"));
        Draw.Fog = new()
        {
            On = true,
            Color = Palette.Night,
            Start = 24,
            End = 58,
        };
        var eye = new Node("Camera") { LocalPosition = new(2, 5, -15), LocalEuler = new(14, 0, 0) }.Add<Camera>();
        eye.IsMain = true;
        eye.Fov = 34;
        eye.Background = Palette.Night;

        Node fit = Ui.Screen(Palette.Night);
        UIUtils.GetFirstCamera()!.Clear = ClearKind.Depth;
        UIUtils.GetFirstCamera()!.Depth = 10;
        var view = Ui.Stretch("View", fit).Add<UIView>();
        view.trAnchorForm = Ui.Stretch("Forms", view.Node);
        view.trAnchorFormModal = Ui.Stretch("Modal", view.Node);
        new Node("Reader").Add<Reader>();
    }

    /// <summary>Turns the pages every few seconds, and takes the last answer of a choice.</summary>
    sealed class Reader : Component
    {
        static readonly string[] stories = ["idx=2i;SkipAnimationOnShow=1i", "idx=1i"];

        UINPCDialog? dialog;
        int next;
        float waited;

        protected override void OnStep()
        {
            if (dialog == null || dialog.eStatus == UIForm.Hidden)
                dialog = UINPCDialog.InvokeUINPCDlg(stories[next++ % stories.Length]);
            waited += Clock.Delta;
            if (dialog == null || waited < Patience)
                return;

            waited = 0;
            if (dialog.lineState.conf?.op == "Choice")
                dialog.uilstChoices?.GetLast()?.Node.Send("OnPointerClick", null);
            else
                dialog.OnBtnContinue();
        }
    }
}
