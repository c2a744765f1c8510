namespace Orvel;

/// <summary>A piece that is thrown.</summary>
public partial class FreeFly : Component
{
    public void Fly(Vector3 pos, Vector3 inherit_speed) { }
}
