-- Small features that help the player to see what happens: hints, banners, faint buttons, and the view of a boss.

-- Names the keys in the very first stage, until the hero does something. The lessons of e10_keys_guide.lua need no such
-- hint.
BattleFeature("StartHint")

function StartHint.Applies(battle)
  local isFirst = battle.SceneIdx == Id.SCENE_MARKET and not SceneUtils.CheckScenePassed(Id.SCENE_MARKET)
  return isFirst and not KeysGuide.Applies(battle)
end

function StartHint:OnUpdate()
  local hero = self.battle:GetSelfPlayer()
  if not self.shown and hero:GetState() == ePlayerState.stand and not self.battle.mHoldBattleLogic then
    self.shown = true
    self.battle.mUIBattle.mLuaClass.startWait.Node.Active = true
  end
end

-- Shows a banner when several enemies fall in quick succession.
BattleFeature("MultiKill")

local TOGETHER = 0.5
local HIGHEST_GRADE = 3

function MultiKill:OnPostPlayerDie(dead)
  if dead:GetTeam() ~= Teams.Enemy or dead.mAttr.bNoDieCount then
    return
  end
  local now = self.battle.mBattleTimeEllaps
  local goesOn = self.lastKill and now - self.lastKill < TOGETHER
  self.kills = goesOn and self.kills + 1 or 1
  self.lastKill = now
  if self.kills > 1 then
    self.battle.mUIBattle.mUIBattleEff:ShowComboKill(math.min(self.kills - 1, HIGHEST_GRADE))
  end
end

-- Writes the name of a special blow on its sign.
BattleFeature("BlowNames")

local BLOW_NAMES = {
  [eHitResultSpecFlag.HitWhenAtt] = "破招",
  [eHitResultSpecFlag.HitStand] = "拉起",
  [eHitResultSpecFlag.HitLie] = "倒地追击",
  [eHitResultSpecFlag.HitHigh] = "打上天",
  [eHitResultSpecFlag.HitFromBack] = "背击",
  [eHitResultSpecFlag.HitWhenFly] = "空中追击",
}

function BlowNames:OnUpdate()
  local sign = self.battle.mUIBattle.mLuaClass.flags
  local flag = sign.picType.nCurrentSel
  if flag ~= self.named then
    self.named = flag
    sign.Node:Find("Sign/Word"):Get(UITextLocalize).Text = BLOW_NAMES[flag] or ""
  end
end

-- Once a boss has come, the camera stands further back until the stage is left. While he lives, his bar shows whenever
-- no other enemy's does.
BattleFeature("BossView")

local BOSS_DISTANCE = 36
local PULL_SECONDS = 1.5
local RETURN_SECONDS = 0.1

function BossView:OnSceneBuild()
  self.camera = self.battle:GetScene().mCamCtrl
end

function BossView:OnLeave()
  if self.pulledBack and IsAlive(self.camera) then
    self.camera.lfDist:StartByTime(BattleMainCamCtrl.DEFAULT_REF_DIST, RETURN_SECONDS)
  end
end

function BossView:OnUpdate()
  local boss = self.battle:GetBoss()
  if not boss then
    return
  end
  if not self.pulledBack then
    self.pulledBack = true
    self.camera.lfDist:StartByTime(BOSS_DISTANCE, PULL_SECONDS)
  end
  local bar = self.battle.mUIBattle.TargetHP
  if not bar.mPlayer and not bar.m_PlayerLastHit then
    bar:SetTargetPlayerDamage(boss, boss:GetHP(), 0)
  end
end

-- Makes the buttons faint that are of no use to a hero who is held, thrown or on the ground, or who carries somebody. A
-- short stagger does not count: it is over before the player could look.
BattleFeature("FaintButtons")

local FAINT = 0.35

local HELPLESS = {
  [ePlayerState.groundlie] = true,
  [ePlayerState.standup] = true,
  [ePlayerState.hurtfly] = true,
  [ePlayerState.hurtlie] = true,
  [ePlayerState.hurtgrab] = true,
}

-- Makes the next update set all buttons again, as they are new or belong to another hero now.
function FaintButtons:OnSkillBtnsInit()
  self.isHelpless = nil
end

function FaintButtons:OnUpdate()
  local hero = self.battle:GetSelfPlayer()
  local isHelpless = HELPLESS[hero:GetState()] or hero.mGrab2:IsBeingGrabbed()
  local isLaden = hero.mGrab:IsGrabing()
  if isHelpless ~= self.isHelpless or isLaden ~= self.isLaden then
    self.isHelpless = isHelpless
    self.isLaden = isLaden
    self:Refresh(hero.mBattleSkills)
  end
end

function FaintButtons:Refresh(skills)
  local panel = self.battle.mUIBattle.mUISkill
  for slot = 1, panel.Count - 1 do
    local button = panel:At(slot)
    if button then
      button.cangRoot.Alpha = self:Works(skills, slot) and 1 or FAINT
    end
  end
  local switch = self.battle.mUIBattle.mLuaClass.btnSwitch.Node
  switch:Get(CanvasGroup).Alpha = (self.isHelpless or self.isLaden) and FAINT or 1
end

-- Whether the slot's skill is of use now. Whoever carries somebody can only throw him.
function FaintButtons:Works(skills, slot)
  if self.isLaden then
    return slot == ePlayerSkillChain.attack
  end
  return not self.isHelpless or skills:CheckCanStartSkill(skills:GetChainByIndex(slot), true, false)
end

-- The card that explains a ustate or trigger when the player taps its icon. UIPlayerUstate calls the members that begin
-- with "Show".
Class("UIUstateCardLua", View)

local CARD_SECONDS = 3

function UIUstateCardLua:ShowUstate(ustate)
  self:Fill(ustate.mConfig.DisplayConf.sName, ustate:GetDisplayText())
end

function UIUstateCardLua:ShowTrigger(trigger)
  self:Fill(trigger.baseconf.name, trigger.baseconf.desc)
end

function UIUstateCardLua:Fill(name, text)
  self.txtName.Text = name
  self.txtText.Text = text
  self.node:CancelAllDelayCall()
  self.node:DelayCall(CARD_SECONDS, "OnClick", nil)
end

function UIUstateCardLua:OnClick()
  self.node.Node.Active = false
end
