namespace Orvel;

/// <summary>How one kind of drop looks, flies and sounds.</summary>
public sealed class ItemDropConf
{
    public int idx;

    /// <summary>The name of the template: "gold", or "box", which does not exist yet.</summary>
    public string sDropItemEff = "";

    /// <summary>Up (y) and ahead (z), in metres a second.</summary>
    public Vector3 vSpawnSpeed;

    /// <summary>By how much each speed may differ, either way.</summary>
    public Vector3 vSpawnSpeedRand;
    public float fGravity;

    /// <summary>The fraction of the speed that is lost in each 0.03 seconds.</summary>
    public float fFlyDamping;
    public float fCollectFlySpeed;
    public string sSpawnAudio = "";
    public string sCollectAudio = "";
    public string sCollectEff = "";

    /// <summary>Reads a row of the table. For gravity and collecting speed, only whole numbers are valid.</summary>
    public static ItemDropConf FromLine(LocalTable.Line line) =>
        new()
        {
            idx = line.GetContentInt(0, 0),
            sDropItemEff = line.GetContent(1),
            vSpawnSpeed = line.GetContentVector3(2),
            vSpawnSpeedRand = line.GetContentVector3(3),
            fGravity = line.GetContentInt(4, 0),
            fFlyDamping = line.GetContentFloat(5, 0),
            fCollectFlySpeed = line.GetContentInt(6, 0),
            sSpawnAudio = line.GetContent(7),
            sCollectAudio = line.GetContent(8),
            sCollectEff = line.GetContent(9),
        };
}
