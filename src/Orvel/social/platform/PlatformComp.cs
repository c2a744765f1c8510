namespace Orvel;

/// <summary>The account service of the machine that the client runs on.</summary>
public interface PlatformComp
{
    /// <summary>
    /// Starts the service, which then calls <see cref="PlatformInterface.OnInitOK"/> or
    /// <see cref="PlatformInterface.OnInitFail"/>.
    /// </summary>
    void Init();
    string GetSDKName();
    void DoLoginSDK(string platform);
    void SetTrackData(FunctionParamSet fps);
    bool IsLoggedIn();
    void DoConsume(
        string itemName,
        int productIdx,
        int unitPrice,
        int defaultCount,
        string callBackInfo,
        string callBackUrl
    );

    /// <summary>Whether <see cref="DoConsume"/> sells anything.</summary>
    bool TakesPayments();
    void DoLogout();

    /// <summary>The player's group in A/B tests.</summary>
    int GetAbNum();

    /// <summary>Whether the player has passed the check of his real name.</summary>
    bool IsAuthOK();
    bool IsGuestUser();
    void OpenUserCenter(FunctionParamSet? fps);
    void OpenBindAccount(FunctionParamSet? fps);
    void OpenRealIdentity(FunctionParamSet? fps);
    void OnKeyBack();
    void ExitGame();
    void UserFeedback();
}
