-- The script side of the level logic's instructions for scripted scenes: walks, tips, the boss's warning. A name in
-- quotes that begins a comment is the instruction that calls the function.

local ADVICE = {r = 0.96, g = 0.92, b = 0.87, a = 1}       -- refusals are orange

-- The tip that stages show with "ui_fasttip" when the way ahead is free.
local MOVE_ON = "往前走"

-- The small lines that tell the player something. They come one after the other, so that each can be read.
BattleFeature("SmallTips")

function SmallTips:Init()
  self.waiting = {}
end

-- "ui_fasttip": a small line that does not distract. Scripts can add two functions: "isDue" is asked when the line's
-- turn comes, and leaves it out by answering false; "onRead" is called when the line has gone, unless the battle's end
-- has cut it off.
function BattleUtils.ShowSceneFastTip(seconds, text, onRead, isDue)
  local tips = BattleLua.Feature(SmallTips)
  tips:EndMoveOn()
  table.insert(tips.waiting, {seconds = seconds, text = text, onRead = onRead, isDue = isDue})
end

-- Whether such a line, or another message in its place, is still to be read.
local function IsTipShown()
  local messages = UI.HUDInfo.goUIInfo
  return IsAlive(messages) and messages:Get(UIHUDNotifyText).antPlay.Node.Active
end

-- Whether there is a fight on the screen, rather than a form, a scene or the stage's end.
local function IsFightShown()
  return not Battle.Cur.bPauseAll and not Battle.UI.mLuaClass.hasScene and not BattleLua.Cur.result
end

-- Makes room for the next line: the one before it counts as read as soon as it has gone. False if it is still shown, or
-- if no line could be read now.
function SmallTips:MakeRoom()
  if IsTipShown() or not IsFightShown() then
    return false
  end
  if self.shown and self.shown.onRead then
    self.shown.onRead()
  end
  self.shown = nil
  return true
end

function SmallTips:OnUpdate()
  local hasWork = self.shown or self.waiting[1]
  local tip = hasWork and self:MakeRoom() and table.remove(self.waiting, 1)
  if tip and (not tip.isDue or tip.isDue()) then
    self.shown = tip
    UI.HUDInfo:ShowNotifyMsg(tip.text, ADVICE)
    StayFor(UI.HUDInfo.goUIInfo:Get(UIHUDNotifyText).antPlay, tip.seconds)
  end
end

-- Called when a banner, a scene or another tip comes: the tip to move on is then out of date. So it is always the last
-- one that waits.
function SmallTips:EndMoveOn()
  local last = self.waiting[#self.waiting]
  if last and last.text == MOVE_ON then
    table.remove(self.waiting)
  end
  if IsTipShown() and UI.HUDInfo.goUIInfo:Get(UIHUDNotifyText):CheckDup(MOVE_ON) then
    UI.HideHUDMsg()
  end
end

function SmallTips:OnBattleEnd()
  UI.HideHUDMsg()
end

local OPENING_SECONDS = 4   -- in which the stage's name and goals are shown

-- Whether a small line that can wait would be read now, with nothing else to read.
function BattleUtils.HasRoomForTip()
  local isOpening = Battle.Cur.mBattleTimeEllaps < OPENING_SECONDS
  local hasBanner = Battle.UI.mLuaClass.wave.Node.Active or Battle.UI.mUIBattleEff.antStart.Node.Active
  local tips = BattleLua.Feature(SmallTips)
  return not isOpening and not hasBanner and tips:MakeRoom() and not tips.waiting[1]
end

-- While a form pauses the battle, the banners and the tip that are shown wait, so that they can be read afterwards. The
-- tip also waits for the end of a scene.
BattleFeature("PausedTexts")

-- Hides a text and stops its clip, or has the clip go on, which brings the text back.
local function Hold(animator, isHeld)
  animator.Active = not isHeld
  if isHeld then
    animator.Node:Get(CanvasGroup).Alpha = 0
  end
end

function PausedTexts:OnUpdate()
  local isPaused = self.battle.bPauseAll
  if isPaused ~= self.isPaused then
    self.isPaused = isPaused
    Hold(self.battle.mUIBattle.mLuaClass.wave, isPaused)
    Hold(self.battle.mUIBattle.mUIBattleEff.antStart, isPaused)
  end
  local isTipHeld = not BattleLua.Cur.result and not IsFightShown()
  if isTipHeld ~= self.isTipHeld and IsAlive(UI.HUDInfo.goUIInfo) then
    self.isTipHeld = isTipHeld
    Hold(UI.HUDInfo.goUIInfo:Get(UIHUDNotifyText).antPlay, isTipHeld)
  end
end

-- Adds the enemies who are placed in the kiln yard's court to the battle's count, for the HUD and for each enemy's part
-- of the experience. The battle itself counts only those that "spawn_npc_summon" sends.
BattleFeature("PlacedEnemies")

function PlacedEnemies.Applies(battle)
  return battle.SceneIdx == Id.SCENE_YARD
end

function PlacedEnemies:OnSceneBuild()
  self:Count()
end

-- Counts them again once the battle has started, since it has then begun its own count anew.
function PlacedEnemies:OnUpdate()
  if self.battle.IsRunning and not self.hasStarted then
    self.hasStarted = true
    self:Count()
  end
end

function PlacedEnemies:Count()
  local battle = self.battle
  local watch = battle:GetScene().mModelRoot:GetChild("watch"):Get(GameSceneNPCPlacementContainer)
  battle.nNPCCount_Cached = battle.nNPCCount_Cached + watch.lstPlacement.Count
  battle.nBattleExpPerNPC = battle.SceneConf.exp_total // battle.nNPCCount_Cached
end

-- Notes whether a story in the middle of a stage has been told: a player who lost before it came does not know it yet.
BattleFeature("LateStory")

-- Whether the player had been told the late story by the end of the last stage.
local wasTold = false

-- "script": switches off one of two triggers that wait for the same event. "story" tells a story; "short" leaves it
-- out, for a player who was told it before he lost.
function BattleUtils.TellOnce(story, short)
  BattleLua.Feature(LateStory):Choose(story, short)
end

function LateStory:Choose(story, short)
  local stage = BattleLua.Cur
  self.isTold = stage.isRetried and wasTold
  self.trigger = self.battle:GetScene().mBC:FindTrigger(story)
  self.battle:GetScene().mBC:DisableTrigger(self.isTold and story or short, false)
  if not self.isTold and not stage.isPassed then
    self.battle:SetFlags("FirstTime=1")
  end
end

function LateStory:OnBattleEnd()
  wasTold = self.isTold or self.trigger ~= nil and self.trigger.bTriggered
end

local shouts = {"开打！"}

-- "ui_shout".
function BattleUtils.ShowUIShout(number)
  Sound.GameAudioMgr:TriggerSimple("slide")
  BattleUtils.ShowSceneTip(2, shouts[number])
end

-- "ui_story": the controls make way for a scene, and come back after it.
function UIBattleLua:ShowUIStory(on, options)
  self.hasScene = on
  self:ClearView()
  if on then
    BattleLua.Feature(SmallTips):EndMoveOn()
    Battle.UI:HideComponentsForStory()
  else
    Battle.UI:ShowComponentsForStory()
  end
end

-- Hides the controls during a scene, and while the band of an ultimate crosses the screen. Also called when that band
-- comes and goes. They only fade: the stick has to go on following the thumb that lies on it, and keys go on fighting.
function UIBattleLua:ClearView()
  local alpha = (self.hasScene or self.ultraBand.Node.Active) and 0 or 1
  self.controls.Alpha = alpha
  self.autoText.Alpha = alpha
end

-- "ui_menu_btn".
function UIBattleLua:ShowMenuBtn(on)
  GameUtils.FindChildRecursive(Battle.UI.Node, "Pause").Active = on
end

-- "ui_bosswarning": returns the form of the warning, and the level logic waits until that is gone. Returns nil while the
-- screen is hidden.
function UIBattleLua:ShowBossBorn(options)
  Battle.UI:ShowBossDetailUI("idx=" .. options:GetI("idx", 0))
  local warning = Battle.UI.mUIBossWarn
  return warning and warning.Node:Get(UIForm)
end

-- "player_aimove": sends a character to a position. The level logic counts the character as walking as long as
-- its AI is AIGotoNoStop.
function BattleUtils.PlayerAIMove(player, options)
  local formerAI = player:GetAIName()
  if formerAI == "s/AIGotoNoStop" then                     -- still on the way to another place
    formerAI = player:GetAITable().formerAI
  end
  player:StartAI("s/AIGotoNoStop")
  player:GetAITable():Go(options:GetF("x", 0), options:GetF("z", 0), formerAI)
end

local LONGEST_WALK = 6      -- seconds; a character that is stuck must not hold up the scene

-- Walks straight to a position and ignores the player's input, then gives the character its former AI back.
Class("AIGotoNoStop")
function AIGotoNoStop:Init(player, ai)
  self.player = player
  self.ai = ai
end

function AIGotoNoStop:Go(x, z, formerAI)
  self.x = x
  self.z = z
  self.formerAI = formerAI
  self.wasSteered = self.player.mInput.bEnableUIInput      -- nil for an NPC
  if self.wasSteered then
    self.player.mInput.bEnableUIInput = false
    self.player.mInput:ClearOnce()
  end
  self:Idle()
end

-- The AI calls this when its queue of actions is empty, as after a hit.
function AIGotoNoStop:Idle()
  self.ai:PushActionMove(self.x, self.z, LONGEST_WALK, "NoBounds=1")
  self.ai:PushActionState("Arrive")
end

function AIGotoNoStop:Arrive()
  self.player:StartAI(self.formerAI)
end

-- Called when the character gets another AI, or none.
function AIGotoNoStop:OnDestroy()
  if self.wasSteered then
    self.player.mInput.bEnableUIInput = true
  end
end
