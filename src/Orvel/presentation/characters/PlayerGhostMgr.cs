/*
 * Spawns a copy of the character's model, strips it and lets a PlayerGhost fade it out. PlayCustom
 * drives the path: ClearEffect removes effects and stops animation, CheckHide switches off the
 * body or the weapon, and PlayerGhost.Play then paints what is left. The order matters, because
 * painting in the textured style skips renderers that CheckHide made inactive. FindTransform and
 * FindTransforms search a node tree by name and by tag.
 */
namespace Orvel;

/// <summary>Leaves afterimages of its character: frozen copies of the model that fade where they were made.</summary>
public sealed class PlayerGhostMgr : Component
{
    const string EffectTag = "Effect";

    [NotData]
    public PlayerObj? mPlayer;
    /// <summary>
    /// Scratch list that ClearEffect and Show each fill just before they walk it. Show must
    /// therefore not be called from inside a walk over it.
    /// </summary>
    readonly List<Renderer> renderers = [];

    public PlayerObj? Player
    {
        get => mPlayer;
        set => mPlayer = value;
    }

    /// <summary>
    /// Returns null when ghosts are switched off in the settings, the character is not alive, or
    /// the model, scene or copy is missing.
    /// </summary>
    public PlayerGhost? PlayCustom(PlayerGhostStartParam gsp)
    {
        if (ClientSettings.nEnablePlayerGhost <= 0 || !mPlayer.IsAlive())
            return null;
        if (mPlayer.Node.Find("v/model") is not { } source)
            return null;
        if (GameContext.mCurGameMode?.mGameScene is not { } scene || Node.Spawn(source) is not { } copy)
            return null;

        ClearEffect(copy);
        CheckHide(copy, gsp.eHide);
        copy.Name = "(Ghost)" + mPlayer.Node.Name;
        // X and Z of the offset change places: (1, 2, 3) moves the copy by (3, 2, 1). The sum is
        // not turned with the character's rotation.
        copy.Position = source.Position + new Vector3(gsp.vOffset.Z, gsp.vOffset.Y, gsp.vOffset.X);
        copy.Rotation = source.Rotation;
        copy.MoveUnder(scene.trPlayerRoot, true);
        var ghost = copy.Add<PlayerGhost>();
        ghost.vOriScale = source.LocalScale;
        ghost.Play(gsp, source);
        return ghost;
    }

    /// <summary>
    /// Removes effects and particles from a copy, leaves each renderer one material, and stops all animation.
    /// </summary>
    public void ClearEffect(Node obj)
    {
        var effects = new List<EfObj>();
        obj.AllBelow(effects, true);
        foreach (var effect in effects)
            Engine.Destroy(effect.Node);
        obj.AllBelow(renderers, true);
        if (renderers.Count == 0)
            Engine.Destroy(obj);
        foreach (var renderer in renderers)
        {
            renderer.Node.Active = true;
            // For the Effect tag the whole node goes; for an untagged ParticleRenderer only the
            // component goes and its node stays.
            if (renderer.Node.Tag == EffectTag)
                Engine.Destroy(renderer.Node);
            else if (renderer is ParticleRenderer)
                Engine.Destroy(renderer);
            else if (renderer.SharedAll.Length > 1)
                renderer.SharedAll = [renderer.Shared];
        }
        var animators = new List<Animator>();
        obj.AllBelow(animators, true);
        foreach (var animator in animators)
            Engine.Destroy(animator);
        var players = new List<ClipPlayer>();
        obj.AllBelow(players, true);
        // Clip players are halted, not destroyed, because PlayerGhost.Pose needs the copy's own
        // player to set the pose of sAnm.
        foreach (var player in players)
        {
            player.AutoPlay = false;
            player.Halt();
        }
    }

    public void CheckHide(Node obj, int eHide)
    {
        bool weapon = eHide == (int)PlayerGhost.HIDEPART.HP_WEAPON;
        if (!weapon && eHide != (int)PlayerGhost.HIDEPART.HP_BODY)
            return;

        // To hide the body, everything is switched off first and the weapon is switched on again
        // below.
        if (!weapon)
            Show(obj, false);
        // Without a living weapon to look for, HP_BODY leaves the whole copy hidden and HP_WEAPON
        // leaves it as it was.
        if (mPlayer is not PlayerMajorObj || !mPlayer.mWeaponPerm.IsAlive())
            return;

        // The copy has nodes of its own, so the weapon is found there by the name of the original
        // node. The flag is true for HP_BODY, which shows it, and false for HP_WEAPON, which hides
        // it.
        Show(FindTransform(obj, mPlayer.mWeaponPerm.Node.Name), !weapon);
        // The parts of a held weapon may hang on its holder's bones instead of below the weapon's own node.
        if (mPlayer.mWeaponPerm.mModel.IsAlive())
            foreach (var part in mPlayer.mWeaponPerm.mModel.arPart)
                if (part.mRend.IsAlive())
                    Show(FindTransform(obj, part.mRend.Node.Name), !weapon);
    }

    void Show(Node? root, bool visible)
    {
        if (root == null)
            return;

        root.AllBelow(renderers, true);
        foreach (var renderer in renderers)
            renderer.Active = visible;
    }

    /// <summary>The first node of that name below the root, depth first; null when there is none.</summary>
    public static Node? FindTransform(Node root, string name)
    {
        for (int i = 0; i < root.ChildCount; i++)
        {
            var child = root.Child(i);
            if (child.Name == name)
                return child;
            if (FindTransform(child, name) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>
    /// Gives null, not an empty array, when no node below the root has the tag; the root itself is
    /// not tested.
    /// </summary>
    public static Node[]? FindTransforms(Node root, string sTag)
    {
        var found = new List<Node>();
        Collect(root, sTag, found);
        return found.Count == 0 ? null : [.. found];
    }

    /// <summary>
    /// Lists a parent before its descendants and also searches below a node that matched.
    /// </summary>
    static void Collect(Node root, string tag, List<Node> into)
    {
        for (int i = 0; i < root.ChildCount; i++)
        {
            var child = root.Child(i);
            if (child.Tag == tag)
                into.Add(child);
            Collect(child, tag, into);
        }
    }
}
