-- The choice of one gain out of up to three. The tables BattleGainGroup and BattleGainChoose have what can be offered.
-- An offer holds only one gain of each "mutex": 1 heals, 2 lends a trigger, and 3 makes the hero stronger.

local MODAL = 1
local CHOICES = 3
local HEALING = 1
local POWER = 3
local LOW_LIFE = 0.6
local GOOD_LIFE = 0.75
local USED_AT_ONCE = 2

-- Fills ui/part/battle/life-left.
function ShowLifeLeft(bar, share)
  bar:ShowProg("生命 " .. math.ceil(share * 100 - 0.001) .. "%", share)
end

-- What a choice says in place of its effect while that would give the hero nothing; nil if it would give something. The
-- effects are "heal" and "fire".
function WhyNothing(hero, effect)
  if effect == "heal" and hero:GetHPR() >= 1 then
    return "用不上：生命已经满了"
  elseif effect == "fire" and hero:GetSP(0) >= ClientSettings.fMaxSP then
    return "用不上：大招已经就绪"
  end
end

-- What a screen says in place of the gains while there are none. Only a stage that leads on to another promises some.
function NoGainsText(row)
  return ChapterRun.NextStage(row) and "同一章里每过一关，就能挑一样强化" or "手上没有强化"
end

UISelBuf = {}

local function OfferByKind(hero)
  local offer = BattleItemUtils.CalcRandomBufsFromChapRun(Battle.BattleItemMgr, hero, CHOICES)
  local gains = Collect(offer)
  table.sort(gains, function(a, b) return a.mutex < b.mutex end)
  return gains, offer:At(offer.nRecommandIndex)
end

-- Shows the form and returns it; calls "done" after the choice. If nothing is left to gain, it returns nil and calls
-- "done" soon after.
function UISelBuf.Offer(title, done)
  local gains, usual = OfferByKind(Battle.Cur:GetSelfPlayer())
  if #gains == 0 then
    When(function() return true end, done)
    return nil
  end
  local form = UI.LoadForm("", "UISelBuf", MODAL)
  UI.ShowForm(form, MODAL, nil)
  form.nodeEvent:GetScriptClass():Fill(form, title, gains, usual, done)
  return form
end

-- Called by the instruction "scene_getrandombuf", in the middle of a stage.
function UISelBuf.ShowUI(options)
  local battle = Battle.Cur
  local form
  form = UISelBuf.Offer("选一样带走", function()
    if form then battle:SetPauseAll(false) end
  end)
  if form then battle:SetPauseAll(true) end
  return form
end

Class("UISelBufLua", View)

-- What is best depends on the hero's life: healing when little is left, strength when he needs no healing. Between the
-- two, the table's "recommend" decides.
local function BestNow(gains, usual, life)
  local wanted = life <= LOW_LIFE and HEALING or life > GOOD_LIFE and POWER
  for _, gain in ipairs(gains) do
    if gain.mutex == wanted then
      return gain
    end
  end
  return usual
end

function UISelBufLua:Fill(form, title, gains, usual, done)
  local hero = Battle.Cur:GetSelfPlayer()
  local advised = BestNow(gains, usual, hero:GetHPR())

  self.form = form
  self.done = done
  self.txtTitle.Text = title
  ShowLifeLeft(self.life, hero:GetHPR())
  FillFrom(self.cards, gains, function(card, gain)
    card:Get(UIBattleGain):ShowBattleGain(gain)
    local healsAtOnce = gain.uitem and gain.mutex == HEALING and gain.uitem.usetype == USED_AT_ONCE
    local nothing = healsAtOnce and WhyNothing(hero, "heal")
    if nothing then
      card:Find("Text"):Get(UITextLocalize).Text = nothing
    end
    card:Find("Advised").Active = gain == advised
  end)
end

-- The serial of the stage from which a gain's length counts. What is chosen before a battle begins still belongs to the
-- stage before, as if the player had chosen it right after that win.
local function StageOfChoice()
  local battle = Battle.Cur
  local hasBegun = battle.IsRunning or battle.HasEnded
  return hasBegun and battle.SceneConf.sn or battle.SceneConf.sn - 1
end

-- Called by the chosen card. Each offer has a form of its own, which is destroyed here.
function UISelBufLua:OnClickGain(card)
  local hero = Battle.Cur:GetSelfPlayer()
  local gain = card.mConf
  UI.HideForm(self.form)
  Destroy(self.form.Node)
  Sound.GameAudioMgr:TriggerSimple("selbuf")
  local count = math.max(gain.num, 1)
  if gain.bitem then
    local room = BattleItemUtils.GetBattleGainMaxNum(gain) - BattleItemUtils.GetBattleGainCurNum(gain)
    count = math.max(math.min(count, room), 1)
    local options = "GainTimes=" .. count .. ";SceneSerial=" .. StageOfChoice()
    Battle.BattleItemMgr:AddBattleItem(gain.bitem, count, options)
    hero.mBattleSkills:BuildNonItemSkillChain()  -- AddBattleItem does it only once the battle has started
  elseif gain.uitem.usetype == USED_AT_ONCE then
    for _ = 1, count do
      Battle.BattleUsableItemMgr:PickItemSucc(hero, gain.uitem, 1)
    end
  else
    Battle.BattleUsableItemMgr:PickItemSucc(hero, gain.uitem, count)
  end
  self.done()
end
