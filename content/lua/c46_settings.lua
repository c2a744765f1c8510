-- Music and sound, the player's name, gift codes, feedback, updates, and the way out.

-- The client gives up on a feedback after ten seconds, and calls scripts only when one has arrived.
local FeedbackSeconds = 11

Class("UISettingsLua", SoundView)

function UILobbyLua:OnClickUISettings() Show("UISettings") end

function UISettingsLua:OnShow(fps)
  self:OnHide()
  self:ShowSoundSwitches()
  SetEventNotifier.AddLuaListener(self.node.mScrObj, nil)
  self.name.Text = Func.CurUser:GetName()
  self.txtVersion.Text = AppConfig.sFullBundleVer
end

function UISettingsLua:OnHide()
  SetEventNotifier.RemoveLuaListener(self.node.mScrObj, nil)
end

UISettingsLua.OnDestroy = UISettingsLua.OnHide

local function isBlank(box)
  if box.Text:find("%S") then return false end
  UI.ShowHUDMsg("先写点什么")
  return true
end

function UISettingsLua:OnClickSuggest()
  self.name.Text = DirectTranslationMgr.Find(Mod.RoleNameGen:GenName())
end

function UISettingsLua:OnClickRename()
  if not isBlank(self.name) then Send.SendEventString(enum.EventType.EVENT_USER_NAME, self.name.Text) end
end

-- Called by SetEventNotifier for each request that was carried out.
function UISettingsLua:OnSetEvent(event)
  if event.idx == enum.EventType.EVENT_USER_NAME then TellSuccess("名字改好了") end
end

-- The screen whose gift code is on its way.
local redeemer

-- The answer comes to ClientLua.RecvErrorCode.
function UISettingsLua:OnClickRedeem()
  if isBlank(self.code) then return end
  redeemer = self
  Lobby.UI:SendCDKey(self.code.Text)
end

-- Called when the server has accepted a gift code. A refused one stays in its box, so that it can be mended.
function UISettingsLua.OnRedeemed()
  if redeemer and IsAlive(redeemer.node) then redeemer.code.Text = "" end
  redeemer = nil
end

-- The screen whose feedback is on its way. The text stays in its box until it has arrived.
local sender

function UISettingsLua:OnClickFeedback()
  local service = Mod.GameServerMgr.mCurGate.FeedBackHost
  if service == "" then return UI.ShowHUDMsg("这个服务器没有这项功能。") end
  if isBlank(self.opinion) or self.node:IsDoingDelayCall("OnFeedbackLost") then return end

  sender = self
  self.node:DelayCall(FeedbackSeconds, "OnFeedbackLost", nil)
  PlatformInterface.FeedBack{feedtype = 0, url = service, content = self.opinion.Text}
end

function UISettingsLua:OnFeedbackLost() UI.ShowHUDMsg("没发出去") end

-- Called by PlatformInterface when a feedback has arrived, or a report about a player, which no screen here sends.
UIFeedBack = {}
function UIFeedBack.SendSuccessed()
  TellSuccess("收到了，谢谢！")
  if not sender or not IsAlive(sender.node) then return end
  sender.node:CancelDelayCall("OnFeedbackLost")
  sender.opinion.Text = ""
  sender = nil
end

function UISettingsLua:OnClickLogout()
  UIMessageBox.ShowMessageCS("退出登录", "确定要退出登录吗？", function(answer)
    if answer.result == UIMessageBox.RESULT_OK then Client.Cur:DisconnectAndReturnToLogin() end
  end, nil)
end

function UISettingsLua:OnClickUpdate() UIAutoUpdate.ShowUI(nil) end
