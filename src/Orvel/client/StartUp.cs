namespace Orvel;

/// <summary>Stands in the first scene and brings the client up, as far as the login.</summary>
public sealed class StartUp : Component
{
    public void LoadToLogin() { }
}
