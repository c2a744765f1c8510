/*
 * Simulates chains of hair or cloth bones and the colliders that push them. Chain builds nodes
 * along +x below a fixed root at height 5, and the tests set the physical values before the chain
 * starts. One test drives it through a DynamicsGroup as a whole, while others call DoStart and
 * then DoSimulate or ApplyConstraint by hand. The last one calls Collide directly, without a
 * chain.
 */
using Vorn.Tests;

namespace Orvel.Tests;

public class LooseBoneTests : CleanState
{
    /// <summary>Bones below each other, with the given lengths, hanging along +x.</summary>
    static DrevinDynamicBone Chain(params float[] lengths)
    {
        var first = new Node("_hair") { Position = new(0, 5, 0) };
        var last = first;
        // Each new bone hangs below the one before it, so n lengths give n + 1 nodes with the
        // root.
        foreach (float length in lengths)
            last = new Node("bone", last) { LocalPosition = new(length, 0, 0) };
        return first.Add<DrevinDynamicBone>();
    }

    [Fact]
    public void A_chain_hangs_down_keeps_its_length_and_rests()
    {
        var chain = Chain(0.1f, 0.2f, 0.1f);
        chain.gravity = new(0, -10, 0);
        // Without bending stiffness nothing pulls the chain back to its horizontal rest, so
        // gravity alone decides where it ends.
        chain.stiffnessBend = 0;
        chain.damp = 0.3f;
        var group = new DynamicsGroup();
        group.lstBoneRoots.Add(chain);
        group.DoUpdate(0.05f);
        // The first update does not build the bones yet; code that reads them has to allow for
        // null until a later one.
        Assert.Null(chain.bones);
        for (int i = 0; i < 500; i++)
            group.DoUpdate(0.02f);
        var ends = chain.bones!.Select(bone => bone.transform!.Position).ToArray();
        // The links add up to 0.4, so the end hangs at 5 - 0.4 = 4.6 straight below the root,
        // which itself has not moved.
        Assert.Equal(4.6f, ends[3].Y, 0.02);
        Assert.Equal(0, ends[3].X, 0.02);
        Assert.Equal(new(0, 5, 0), ends[0]);
        Assert.Equal(0, Steady.Bytes(() => group.DoUpdate(0.02f)));

        chain.Node.Position = new(100, 5, 0);
        group.OnTeleport();
        group.DoUpdate(0.02f);
        // If the bones had stayed at the old place, the end would be about 100 away; the chain is
        // only 0.4 long.
        Assert.InRange((chain.bones![3].transform!.Position - chain.Node.Position).Length(), 0.3f, 0.5f);
    }

    [Fact]
    public void Values_follow_the_length_of_each_bone_and_ends_may_be_added_and_bones_left_out()
    {
        var chain = Chain(0.1f, 0.2f, 0.1f);
        chain.massDist = new Curve(new CurveKey(0, 0, 1, 1), new CurveKey(1, 1, 1, 1));
        chain.basicMass = 4;
        chain.extraEndPointType = DrevinDynamicBone.ExtraEndParticle.Length;
        chain.extraEndPointDist = 0.2f;
        var left = new Node("left", chain.Node.Child(0));
        new Node("below", left);
        chain.excludtions.Add(left);
        chain.DoStart();
        // Mass is the basic 4 scaled by each bone's length against the longest, 0.2: a length of
        // 0.1 gives 2 and 0.2 gives 4. The root has none, the added end counts as a fifth bone,
        // and the excluded node is missing together with its child.
        Assert.Equal([0, 2, 4, 2, 4], chain.bones!.Select(bone => MathF.Round(bone.Mass, 3)));
        // The added end lies 0.2 beyond the last bone: 0.1 + 0.2 + 0.1 + 0.2 = 0.6.
        Assert.Equal(new(0.6f, 5, 0), chain.bones![4].position);
        for (int i = 0; i < 10; i++)
            chain.DoSimulate(0.1f);
        Assert.All(chain.bones, bone => Assert.True(float.IsFinite(bone.position.Length())));
    }

    [Fact]
    public void A_chain_that_is_stepped_by_hand_bends_back_to_its_rest()
    {
        var chain = Chain(1);
        chain.stiffnessBend = 1;
        chain.DoStart();
        chain.bones![1].position = new(0, 4, 0);
        chain.ApplyConstraint();
        // At full stiffness a single pass brings the bone all the way back to its rest.
        Assert.Equal(new(1, 5, 0), chain.bones[1].position);
    }

    [Fact]
    public void Bones_without_mass_or_length_do_not_spoil_the_model()
    {
        // A bone of length zero has no direction, and one without mass has no inverse mass; either
        // could turn positions into NaN, which would then spread down the chain.
        var chain = Chain(0.1f, 0, 0.1f);
        chain.gravity = new(0, -10, 0);
        foreach (float mass in new[] { 1f, 0f })
        {
            chain.basicMass = mass;
            chain.DoStart();
            for (int i = 0; i < 10; i++)
                chain.DoSimulate(0.02f);
            Assert.All(chain.bones!, bone => Assert.True(float.IsFinite(bone.transform!.Position.Length())));
        }
        Assert.Equal(0.2f, chain.bones![3].transform!.Position.X, 0.05);
    }

    [Fact]
    public void Colliders_push_what_is_too_near()
    {
        T Make<T>()
            where T : DrevinDynamicBoneCollider, new() => new Node("collider") { Position = new(1, 0, 0) }.Add<T>();
        Vector3 Pushed(DrevinDynamicBoneCollider collider, Vector3 at)
        {
            collider.Collide(ref at, 0.1f);
            return at;
        }
        var sphere = Make<DrevinSphereCollider>();
        sphere.radius = 0.5f;
        // The limit is the sphere's 0.5 plus the particle's 0.1 from the centre at x = 1. A point
        // inside the sphere and one just outside it both end at 1.6, and one at 1.7 is left
        // exactly as it was.
        Assert.Equal(1.6f, Pushed(sphere, new(1.45f, 0, 0)).X, 1e-5);
        Assert.Equal(1.6f, Pushed(sphere, new(1.55f, 0, 0)).X, 1e-5);
        Assert.Equal(1.7f, Pushed(sphere, new(1.7f, 0, 0)).X);
        var rod = Make<DrevinCapsuleCollider>();
        rod.radius = 0.5f;
        rod.center1 = new(0, 2, 0);
        // The rod runs from y = 0 to y = 2 at x = 1. Its side pushes along x, and its round ends
        // push along y to 2.6 and -0.6.
        foreach (
            var (at, to) in new[]
            {
                (new Vector3(1.2f, 1, 0), new Vector3(1.6f, 1, 0)),
                (new(1, 2.3f, 0), new(1, 2.6f, 0)),
                (new(1, -0.1f, 0), new(1, -0.6f, 0)),
            }
        )
            Assert.True((Pushed(rod, at) - to).Length() < 1e-5f);
        // The plane lifts a point from far below to the particle's radius above it, however deep
        // it was.
        Assert.Equal(0.1f, Pushed(Make<DrevinPlaneCollider>(), new(4, -3, 0)).Y, 1e-5);
    }
}
