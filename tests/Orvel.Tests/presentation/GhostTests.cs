/*
 * Plays afterimages of a hero through his mGhostMgr and checks the copied nodes, materials, pose
 * and lifetime. The constructor registers the two ghost shaders and sets a player root in the
 * scene, under which the first test expects the copy. Each test then calls PlayCustom, steps the
 * engine and compares the ghost with the hero's model, which has to stay as it was.
 */
namespace Orvel.Tests;

/// <summary>Afterimages: what they show, where they stand and how they go.</summary>
public class GhostTests : EffectStage
{
    static readonly int color = Shader.Id("_color");
    readonly PlayerObj hero;

    public GhostTests()
    {
        Known("Player/Alpha Color", "_color");
        Known("Player/Alpha Color Ori", "_color", "_MainTex");
        hero = Hero(at: new(2, 0, 0));
        mode.mGameScene!.trPlayerRoot = new("PlayerRoot");
    }

    [Fact]
    public void An_afterimage_stays_behind_grows_and_fades()
    {
        var body = hero.mModel!.Node.Find("Body")!.Get<Renderer>()!;
        // The body gets a texture of its own, so that the ghost's material can be seen to carry it
        // over while the shader changes.
        Paint(body, Known("Player/Toon", "_MainTex")).MainTexture = new(1, 1, new byte[4]);
        var ghost = hero.mGhostMgr!.PlayCustom(
            new()
            {
                eStyle = (int)PlayerGhost.STYLE.S_ALPHA_COLOR_TEX,
                vOffset = new(1, 0, 0),
                fScaleEnd = 3,
            }
        )!;
        Assert.Equal(("PlayerRoot", "(Ghost)" + hero.Node.Name), (ghost.Node.Parent!.Name, ghost.Node.Name));
        // An offset of one along x is expected as one along +Z in the world, so it is turned
        // rather than added as it stands.
        Assert.Equal(hero.mModel.Node.Position + Vector3.UnitZ, ghost.Node.Position);
        // Aura is tagged "Effect" in the model, which keeps it out of the copy.
        Assert.Null(ghost.Node.Find("Aura"));
        var own = ghost.Node.Find("Body")!.Get<Renderer>()!.Shared!;
        Assert.Equal(("Player/Alpha Color Ori", body.Shared!.MainTexture), (own.Shader!.Name, own.MainTexture));
        // The ghost must colour a material of its own; if it shared the hero's, the body would
        // have lost its toon shader here.
        Assert.Equal("Player/Toon", body.Shared.Shader!.Name);
        Assert.Contains(own, ghost.m_aMaterial);
        // Three steps make 0.15 s. Alpha has then gone from 1 to 0.5, and the scale is 2, halfway
        // from 1 to the given end of 3.
        for (int i = 0; i < 3; i++)
            engine.Step(0.05f);
        // After half of its 0.3 s.
        Assert.Equal((0.5f, 2f), (MathF.Round(own.GetColor(color).A, 3), MathF.Round(ghost.Node.LocalScale.X, 3)));
        // Four more steps bring the age to 0.35 s, past the lifetime.
        for (int i = 0; i < 4; i++)
            engine.Step(0.05f);
        Assert.False(ghost.IsAlive());
    }

    [Fact]
    public void An_afterimage_has_none_of_the_effects_that_hang_on_the_bones()
    {
        Templates(
            (
                "it",
                Effect(
                    "EfAct",
                    """, "ePositionMode": "tag_point_as_parent", "eRotationMode": "tag_point_as_parent" """,
                    """{ "name": "ring", "components": [ { "type": "MeshRenderer" } ] }"""
                )
            )
        );
        var chest = hero.mModel!.GetTagPointByName("Chest")!.Node;
        // A renderer put directly on the bone, beside the effect that will hang below it; neither
        // may show up in the copy.
        chest.Add<ParticleRenderer>();
        // The second round runs with the first effect switched off and the first ghost still
        // there, since it lives for 9 s.
        for (int i = 0; i < 2; i++)
        {
            var effect = hero.mActEffectMgr!.StartActEffect(new() { sEffectPrefab = "it", sBindName = "Chest" })!;
            var ghost = hero.mGhostMgr!.PlayCustom(new() { fLifeTime = 9 })!;
            Steps(2);
            var seen = new List<Renderer>();
            ghost.Node.AllBelow(seen);
            Assert.Equal(["Body", "Blade"], seen.Select(part => part.Node.Name));
            // Leaving the effect out of the copy must not detach or end the one that the hero is
            // still wearing.
            Assert.Equal((chest, true), (effect.Node.Parent, effect.Node.IsLive));
            effect.Node.Active = false;
        }
    }

    /// <summary>
    /// HP_WEAPON hides the blade and HP_BODY hides all but the blade, so each row expects a
    /// different pair of visible parts.
    /// </summary>
    [Theory]
    [InlineData(PlayerGhost.HIDEPART.HP_NONE, true)]
    [InlineData(PlayerGhost.HIDEPART.HP_WEAPON, true)]
    [InlineData(PlayerGhost.HIDEPART.HP_BODY, false)]
    public void An_afterimage_may_show_the_weapon_alone_or_only_the_rest(PlayerGhost.HIDEPART hide, bool body)
    {
        var weapon = new Node("axe").Add<WeaponObj>();
        weapon.mModel = new Node("model", weapon.Node).Add<WeaponModel>();
        // The weapon's one part is the Blade renderer inside the hero's own model, so body and
        // weapon are copied together and told apart only when hiding.
        weapon.mModel.arPart = [new(hero.mModel!.Node.Find("Blade")!.Get<Renderer>()!)];
        hero.mWeaponPerm = weapon;
        var ghost = hero.mGhostMgr!.PlayCustom(new() { eHide = (int)hide, fLifeTime = 0 })!;
        bool Seen(string part) => ghost.Node.Find(part)!.Get<Renderer>()!.Active;
        Assert.Equal((body, hide != PlayerGhost.HIDEPART.HP_WEAPON), (Seen("Body"), Seen("Blade")));
        // With a lifetime of zero the ghost still exists right after PlayCustom, and the first
        // frame removes it.
        Steps(1);
        Assert.False(ghost.IsAlive());
    }

    [Fact]
    public void An_afterimage_can_hold_another_pose_or_be_switched_off()
    {
        var chest = hero.mModel!.FindBone("Chest")!;
        var ghost = hero.mGhostMgr!.PlayCustom(
            new()
            {
                sAnm = "105stand",
                fAnmFrame = 25,
                fLifeTime = 9,
            }
        )!;
        // Frame 25 of the clip turns the chest by 25 degrees. The same value after five frames
        // shows that the pose is held and not played on.
        Assert.Equal(25, ghost.Node.Find("Bip001/Chest")!.LocalEuler.X, 1);
        Steps(5);
        Assert.Equal(25, ghost.Node.Find("Bip001/Chest")!.LocalEuler.X, 1);
        // Posing the copy must leave the hero's own bone alive.
        Assert.True(chest.IsAlive());
        ClientSettings.nEnablePlayerGhost = 0;
        Assert.Null(hero.mGhostMgr.PlayCustom(new()));
    }

    [Fact]
    public void An_afterimage_keeps_the_pose_although_its_model_has_a_clip_that_plays_by_itself()
    {
        var clips = hero.mModel!.Node.Get<ClipPlayer>()!;
        // A default clip is one that starts without being asked, which would move the ghost's
        // bones if its copied player were left to run.
        clips.Default = clips.GetClip("105stand");
        float turned = hero.mModel.FindBone("Chest")!.LocalEuler.X;
        // Guards the comparison below: with an unturned chest, a ghost in its rest pose would pass
        // as well.
        Assert.True(turned > 1);
        var ghost = hero.mGhostMgr!.PlayCustom(new() { fLifeTime = 9 })!;
        // The second round checks the pose after the ghost was switched off and on, when a default
        // clip would get another chance to start.
        for (int i = 0; i < 2; i++)
        {
            Steps(5);
            Assert.Equal(turned, ghost.Node.Find("Bip001/Chest")!.LocalEuler.X, 3);
            ghost.Node.Active = false; // as characters in a stage are during a story dialog
            ghost.Node.Active = true;
        }
    }
}
