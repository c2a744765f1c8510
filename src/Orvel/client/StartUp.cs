/*
 * Runs once on creation: shows the logo, spawns the framework and audio objects if they are
 * missing, loads translations, initialises the platform if its status is still none, then asks the
 * current client to show the login. Without a current client that last step does nothing.
 */
namespace Orvel;

/// <summary>Stands in the first scene and brings the client up, as far as the login.</summary>
public sealed class StartUp : Component
{
    protected override void OnCreated()
    {
        Node.Spawn(ContentFiles.Load<Node>("Prefab/GUI/StartLogo"));
        if (Scenes.Find("GameFramework") == null)
            Spawn("GameFramework");
        if (!GameAudioPlayer.GetCurrent().IsAlive())
            Spawn("PubAudioPlayer");
        LoginLoad.LoadTranslation();
        if (PlatformInterface.eStatus == ePlatformLoginStatus.none)
            PlatformInterface.InitPlatformObject();
        LoadToLogin();
    }

    static void Spawn(string name)
    {
        // The spawned node takes the plain name, since OnCreated looks for "GameFramework" by name
        // to avoid a second one.
        if (Node.Spawn(ContentFiles.Load<Node>("Prefab/" + name)) is { } go)
            go.Name = name;
    }

    public void LoadToLogin() => Client.Cur?.ShowLogin();
}
