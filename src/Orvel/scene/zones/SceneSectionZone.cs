namespace Orvel;

/// <summary>A part of the stage that can be walked on.</summary>
public class SceneSectionZone : SceneZone
{
    public int nStatus;

    /// <summary>How the camera should look at the section; the client does not read it.</summary>
    public SceneCameraParams mCamParams = new();

    /// <summary>The point itself if it is inside, else the nearest point inside, at the same height.</summary>
    public virtual Vector3 NearestPointInside(Vector3 pos)
    {
        ClampPosInside(pos.X, pos.Z, pos.X, pos.Z, 0, out float x, out float z);
        return new(x, pos.Y, z);
    }

    /// <summary>
    /// The box of the zone on the ground, its y being the z of the world. It ignores the node's rotation and scale, and
    /// any outline.
    /// </summary>
    public virtual Rect GetRect()
    {
        var at = Node.Position;
        return new(at.X - fRegionExtendX, at.Z - fRegionExtendZ, 2 * fRegionExtendX, 2 * fRegionExtendZ);
    }
}
