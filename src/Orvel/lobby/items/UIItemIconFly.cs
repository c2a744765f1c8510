namespace Orvel;

/// <summary>Lets copies of an icon fly to <see cref="trFlyDest"/>.</summary>
public sealed class UIItemIconFly : Component
{
    public sealed class FlyNode(Image icon)
    {
        public readonly Image icon = icon;
        public float time;
    }

    /// <summary>The icon that is copied for each flight.</summary>
    public Image? picDup;
    public Node? trFlyDest;

    /// <summary>Seconds of one flight.</summary>
    public float fDuration = 1;

    /// <summary>The node that is notified of each landing.</summary>
    public Node? goEvent;
    public string sEvent = "";

    /// <summary>The fraction of the way that is flown, over the fraction of the time.</summary>
    public Curve cvPos = new();

    /// <summary>The scale, over the fraction of the time.</summary>
    public Curve cvScale = new();

    /// <summary>The opacity, over the fraction of the time.</summary>
    public Curve cvAlpha = new();

    [NotData]
    public Queue<FlyNode> qNodes = new();

    protected override void OnCreated() => picDup.Show(false);

    public int GetFlyingCount() => qNodes.Count;

    public void SpawnPic()
    {
        if (!picDup.IsAlive() || Node.Spawn(picDup.Node, Node) is not { } copy)
            return;

        copy.LocalPosition = Vector3.Zero;
        copy.LocalScale = Vector3.One;
        copy.Active = true;
        qNodes.Enqueue(new(copy.Get<Image>()!));
    }

    protected override void OnStep()
    {
        if (qNodes.Count == 0)
            return;

        foreach (var node in qNodes)
            Fly(node);
        if (qNodes.Peek().time < fDuration)
            return;

        goEvent?.Send(sEvent, this);
        Engine.Destroy(qNodes.Dequeue().icon.Node);
    }

    void Fly(FlyNode node)
    {
        node.time = Math.Min(node.time + Clock.Delta, fDuration);
        float part = fDuration > 0 ? node.time / fDuration : 1;
        var to = trFlyDest.IsAlive() ? trFlyDest.Position : Node.Position;
        node.icon.Node.Position = Vector3.Lerp(Node.Position, to, cvPos.At(part));
        node.icon.Node.LocalScale = new(cvScale.At(part));
        node.icon.Color = Color.White with { A = cvAlpha.At(part) };
    }
}
