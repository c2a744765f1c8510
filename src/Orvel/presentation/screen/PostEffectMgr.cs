namespace Orvel;

/// <summary>Has a scene's camera distort the picture only while something in the scene asks for it.</summary>
public sealed class PostEffectMgr
{
    /// <summary>The name of the distortion camera's node, which is below the main camera or next to it.</summary>
    const string DistortCamera = "DistortCamera";

    static PostEffectMgr? current;

    public PostEffectStandaloneDistort? mDistort;
    public readonly PostEffectBattleObjMgr mPEBObjMgr = new();
    public Camera? camSceneMain;
    public Camera? camDistort;

    static PostEffectMgr() => StaticState.Register(() => current = null);

    public PostEffectMgr() => current = this;

    /// <summary>The manager of the scene that was built last; null once that is gone.</summary>
    public static PostEffectMgr? GetCur() => current;

    public void OnSceneBuild(GameScene sc)
    {
        if (!sc.goSceneRoot.IsAlive() || sc.goSceneRoot.Find("MainCamera")?.Get<Camera>() is not { } main)
            return;

        var distorting = main.Node.Find(DistortCamera) ?? sc.goSceneRoot.Find(DistortCamera);
        InitCameras(main, distorting?.Get<Camera>());
        mDistort = main.Node.Get<PostEffectStandaloneDistort>();
    }

    public void InitCameras(Camera? camMain, Camera? camDistort)
    {
        camSceneMain = camMain;
        this.camDistort = camDistort;
        Draw.Resized -= FitDistortion;
        if (!camDistort.IsAlive())
            return;

        FitDistortion();
        Draw.Resized += FitDistortion;
    }

    /// <summary>
    /// Gives the distortion camera the screen's aspect: it draws into a texture of its own, which has to cover the main
    /// picture.
    /// </summary>
    void FitDistortion()
    {
        if (camDistort.IsAlive())
            camDistort.Aspect = (float)Draw.PixelWidth / Draw.PixelHeight;
    }

    public bool CheckComponentsInitOK() => camSceneMain.IsAlive() && camDistort.IsAlive();

    public void DoUpdate(float fDeltaTime)
    {
        mPEBObjMgr.DoUpdate(fDeltaTime);
        if (mDistort.IsAlive())
            mDistort.Active = mPEBObjMgr.IsDistortEnable();
    }

    /// <summary>
    /// Stops being the current manager, so that objects which distort from now on register with the next scene's.
    /// </summary>
    public void Release()
    {
        Draw.Resized -= FitDistortion;
        if (current == this)
            current = null;
    }

    /// <summary>Does nothing; scripts may call it.</summary>
    public void StopAll() { }

    public void OnDestroy() { }
}
