/*
 * Plays a viewer scene's effects along one clock, fTimePlayingMode, beside the animation of its
 * model. OnCreated finds the model, stores it in the static fields of EffectViewerUtils, lists the
 * effects and adds a button that calls Replay. OnStep then advances the clock and, for each listed
 * effect, first settles its visibility and then its progress. The static fields must be set before
 * RefreshList or Replay is of use, since the model is reached through them.
 */
namespace Orvel;

/// <summary>For developers: replays the effects of a viewer scene in step with its model.</summary>
public sealed class EffectViewerPlayModeComp : Component
{
    readonly List<ClipPlayer> models = [];

    [NotData]
    public List<EffDisplayObj> lstDispObj = [];

    /// <summary>Seconds since the replay began.</summary>
    [NotData]
    public float fTimePlayingMode;

    protected override void OnCreated()
    {
        var found = new List<PlayerModelInfo>();
        Scenes.All(found);
        // Only the first model found counts; without one goPlayer is null and Replay merely resets
        // the clock.
        EffectViewerUtils.goPlayer = found.Count > 0 ? found[0].Node : null;
        EffectViewerUtils.trMotion = GameUtils.FindChildRecursive(EffectViewerUtils.goPlayer, "motion");
        RefreshList();
        // Effects start hidden; OnStep decides from the clock when each one appears.
        foreach (var shown in lstDispObj)
            shown.eff.Node.Active = false;
        if (UIUtils.GetUIRootCanvas() is { } canvas)
            AddButton(canvas);
    }

    /// <summary>
    /// Lists the scene's effects anew; one that was listed before keeps its <see cref="EffDisplayObj"/>.
    /// </summary>
    public void RefreshList()
    {
        // Built anew, so effects that have left the scene drop out of the list.
        var fresh = new List<EffDisplayObj>();
        foreach (var effect in EffectViewerUtils.ListEffObjs())
        {
            var shown = lstDispObj.Find(old => old.eff == effect);
            if (shown == null)
                shown = EffectViewerUtils.NewDispObj(effect);
            else
                EffectViewerUtils.RefreshDispObjComp(shown);
            EffectViewerUtils.RebindDispObj(shown);
            fresh.Add(shown);
        }
        lstDispObj = fresh;
    }

    void AddButton(Node canvas)
    {
        var node = new Node("replay", canvas) { Layer = canvas.Layer };
        var label = node.Add<Label>();
        label.Text = ">";
        label.Size = 30;
        label.TakesPointer = true;
        var rect = node.Get<UiRect>()!;
        var topLeft = new Vector2(0, 1);
        rect.Pivot = topLeft;
        rect.AnchorMax = topLeft;
        rect.AnchorMin = topLeft;
        rect.SizeOffset = new(50, 30);
        node.Add<Button>().Clicked.Add(_ => Replay());
    }

    public void Replay()
    {
        // Setting the clock back is enough for the effects, which OnStep derives from it; the
        // model's clips must be rewound one by one.
        fTimePlayingMode = 0;
        if (!EffectViewerUtils.goPlayer.IsAlive())
            return;

        EffectViewerUtils.goPlayer.AllBelow(models);
        foreach (var clips in models)
        {
            clips.Rewind();
            clips.Play();
        }
    }

    protected override void OnStep()
    {
        float dt = Clock.Delta;
        // While the clock stands still, nothing is shown, hidden or advanced.
        if (dt <= 0)
            return;

        fTimePlayingMode += dt;
        for (int i = 0; i < lstDispObj.Count; i++)
        {
            var shown = lstDispObj[i];
            // An effect may have been destroyed since the last RefreshList; its entry is passed
            // over, not removed.
            if (!shown.eff.IsAlive())
                continue;

            // Visibility comes first, so an effect that becomes visible now is also advanced in
            // this same frame.
            EffectViewerUtils.UpdateEffNodeVisibility(fTimePlayingMode, shown);
            if (shown.eff.Node.Active)
                EffectViewerUtils.UpdateEffObjDeltaTime(dt, fTimePlayingMode, shown);
        }
    }

    /// <summary>Hangs the weapon on the bone that it asks for.</summary>
    public static void _StartRebindWeapon()
    {
        if (!EffectViewerUtils.goWeapon.IsAlive() || EffectViewerUtils.goWeapon.Below<WeaponRebind>() is not { } rebind)
            return;
        if (GameUtils.FindChildRecursive(EffectViewerUtils.goPlayer, rebind.sBindBone) is not { } bone)
            return;

        // Position and rotation are cleared after the move, so the weapon sits exactly on the
        // bone; its local scale is not reset here.
        rebind.Node.MoveUnder(bone, false);
        rebind.Node.LocalPosition = default;
        rebind.Node.LocalRotation = Quaternion.Identity;
    }
}
