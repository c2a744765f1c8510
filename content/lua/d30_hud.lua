-- The battle HUD. Buttons of ui/UIBattle call methods of UIBattleLua. For the button of a feature, the method is in the
-- feature's file, and gets the feature's object from BattleLua.Feature. Battle.UI.mLuaClass holds the parts that the
-- template names.

local MODAL = 1

local Slot = ePlayerSkillChain
local COMBO_KEYS = {[Slot.combo1] = "H", [Slot.combo2] = "U", [Slot.combo3] = "I"}
local ITEMS = 6

-- In seconds. An enemy who stays where he fell must not hold the result back for good.
local LONGEST_WAIT = 6
local LOOK_INTERVAL = 0.1

Class("UIBattleLua", View)

-- Sets an animator's speed so that the clip that it has just begun lasts this many seconds.
function StayFor(animator, seconds)
  animator.Speed = animator.Length / math.max(seconds, 0.1)
end

function UIBattleLua:ShowWave(text, seconds)
  BattleLua.Feature(SmallTips):EndMoveOn()
  self.txtWave.Text = text
  self.wave.Node.Active = true
  UIUtils.PlayAnimator(self.wave, "Show", 0)
  StayFor(self.wave, seconds)
end

-- Called a while after BattleLua:End. "waited" is how long HasMoreToShow has held the result back, in seconds.
function UIBattleLua:ShowResult(waited)
  local stage = BattleLua.Cur
  if not stage then
    return
  end
  if waited < LONGEST_WAIT and stage:HasMoreToShow() then
    return self.node:DelayCall(LOOK_INTERVAL, "ShowResult", waited + LOOK_INTERVAL)
  end
  if Battle.UI.fmTimeOut then
    UI.HideForm(Battle.UI.fmTimeOut)
  end
  Show("UIResult", MODAL)
end

-- Called a moment after BattleLua:ReturnToLobby.
function UIBattleLua:EnterLobby()
  Forget()
  Client.Cur:EnterLobby()
end

-- Called by the pause button and the back key. A battle that has ended can no longer be paused.
function UIBattleLua:OnBtnExitBattle()
  if BattleLua.Cur and not BattleLua.Cur.result then
    Show("UIPause", MODAL)
  end
end

-- Called by the back key while a form is open. The small card of an item closes first. A form without OnBack ignores the
-- key, such as one that needs an answer.
function UIBattleLua:OnKeyBackInForm()
  if UI.HUDInfo:CloseUIMini() then
    return
  end
  local screen = Battle.UI:GetActiveForm().Node:Get(UILuaNode):GetScriptClass()
  if screen.OnBack then
    screen:OnBack()
  end
end

Class("UIBattleSkillLua", View)

-- Called when UIBattleSkill has bound its buttons to a hero, except those for the ultra and the tech ball.
function UIBattleSkillLua:OnSkillBtnsInit()
  self:BindButton(self.panel.btnUltra, Slot.ultra)
  self:BindButton(self.btnTechBall, Slot.techball)
  for slot, key in pairs(COMBO_KEYS) do
    self:ShowKey(slot, key)
  end
  for n = 1, ITEMS do
    self:ShowKey(Slot.usableitem1 + n - 1, tostring(n))
  end
  self:ScaleMiddleCombo()
  if BattleLua.Cur then
    BattleLua.Cur:Tell("OnSkillBtnsInit", self)
  end
end

-- Binds a button to a slot. The button hides itself if the hero has no skill there.
function UIBattleSkillLua:BindButton(button, slot)
  self.panel.arSkBtns[slot] = button
  button:Init(self.panel.mPlayer.mBattleSkills:GetChainByIndex(slot))
end

function UIBattleSkillLua:ShowKey(slot, key)
  local button = self.panel:At(slot)
  if button then
    button.Node:Find("Key/Text"):Get(UITextLocalize).Text = key
  end
end

-- Gives the middle combo's button the size that the player has set. The panel itself does so only for the outer two.
function UIBattleSkillLua:ScaleMiddleCombo()
  local button = self.panel:At(Slot.combo2)
  if button then
    local scale = UIBattle.GetInputSettingsFromPrefs():GetF("scale", UIBattleSkill.DefaultScale)
    button.Node.LocalScale = Vector3.new(scale, scale, scale)
  end
end

Class("UIBattleTimeOutLua", View)

Class("UISwitchSceneOutLua", View)

-- Called by UIBattle.ShowSwitchSceneOut.
function UISwitchSceneOutLua:FadeOut()
  UIUtils.PlayAnimator(self.cover, "Show", 0)
end
